import { Hono } from 'hono';
import type { UserTaskDetail } from '@/shared/energy/task-records';
import { reply } from '../reply';
import { requireUser } from '../requireUser';
import { storePictures } from '../storePictures';
import type { World } from '../world';

export function userTasksRoutes(world: World) {
  const { userTasks } = world;
  return new Hono()
    .get('/user-task/getList', (c) => reply(c, { items: userTasks.list(requireUser(c, world)) }))
    .get('/user-task/getDetail', (c) => {
      const detail = userTasks.getDetail(requireUser(c, world), c.req.query('user_task_id'));
      return reply(c, detail satisfies UserTaskDetail);
    })
    .post('/user-task/uploadImages', async (c) => {
      requireUser(c, world);
      const stored = await storePictures(c, world, { field: 'images', folder: 'tasks' });
      return reply(c, { image_urls: stored.map(({ address }) => address) });
    })
    .post('/user-task/submit', async (c) => {
      const user = requireUser(c, world);
      const { user_task_id, ...submission } = await c.req.json<{
        user_task_id: string;
        text_content?: string;
        image_urls?: string[];
      }>();
      userTasks.submit(user, user_task_id, submission);
      return reply(c);
    });
}
