/*
 * Starts queued tasks in order of arrival, up to maxParallelTasks at a time. Shedule tries to
 * start one, and each run that ends tries the next, so the queue drains without polling.
 */
namespace Jorvat.Game.Foundation;

/// <summary>A queue of routine-based tasks of which only a few run at once.</summary>
public static class Sheduler
{
    public abstract class Task
    {
        public abstract IEnumerator Run();
    }

    public sealed class TasksSheduler : Component
    {
        public int maxParallelTasks = 1;

        readonly Queue<Task> m_queue = [];
        int activeTasks;

        public static TasksSheduler Create(SceneObject owner) => owner.Add(new TasksSheduler());

        public void Shedule(Task task)
        {
            m_queue.Enqueue(task);
            StartNext();
        }

        void StartNext()
        {
            if (activeTasks < maxParallelTasks && m_queue.TryDequeue(out var task))
                StartRoutine(Run(task));
        }

        IEnumerator Run(Task task)
        {
            activeTasks++;
            try
            {
                yield return task.Run();
            }
            finally
            {
                // The slot is freed first, or with a limit of 1 StartNext would still count this
                // task and start nothing.
                activeTasks--;
                StartNext();
            }
        }
    }
}
