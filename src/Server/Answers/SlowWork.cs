namespace Lockwork.Server;

/// <summary>What keeps a core busy for long takes turns, so that quick questions are answered beside it. Who waits holds no thread.</summary>
/// <param name="most">At once.</param>
internal sealed class SlowWork(int most)
{
    /// <summary>Who came last is next: whoever asks for much at once waits for it, and hardly anybody else does.</summary>
    private readonly LinkedList<TaskCompletionSource> waiting = [];

    private int free = most;

    public Task<T> Run<T>(Func<T> work, CancellationToken end) => Run(() => Task.FromResult(work()), end);

    /// <param name="end">Nobody works for who has gone.</param>
    public async Task<T> Run<T>(Func<Task<T>> work, CancellationToken end)
    {
        await TakeTurn(end);
        try
        {
            return await work();
        }
        finally
        {
            GiveTurn();
        }
    }

    private async Task TakeTurn(CancellationToken end)
    {
        LinkedListNode<TaskCompletionSource> own;
        lock (waiting)
        {
            if (free > 0)
            {
                free--;
                return;
            }
            own = waiting.AddFirst(new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously));
        }
        using (end.Register(Leave)) await own.Value.Task;

        void Leave()
        {
            lock (waiting)
            {
                if (own.List == null) return;
                waiting.Remove(own);
            }
            own.Value.SetCanceled(end);
        }
    }

    private void GiveTurn()
    {
        lock (waiting)
        {
            if (waiting.First is { } next)
            {
                waiting.Remove(next);
                next.Value.SetResult();
            }
            else free++;
        }
    }
}
