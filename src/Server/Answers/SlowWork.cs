namespace Lockwork.Server;

/// <summary>What keeps a core busy for long takes turns, so that quick questions are answered beside it. Who waits holds no thread.</summary>
internal sealed class SlowWork
{
    /// <summary>Most cores stay free: a question goes through several threads, and each would wait for one.</summary>
    private readonly SemaphoreSlim turns = new(Math.Max(1, Environment.ProcessorCount / 4));

    /// <param name="end">Nobody works for who has gone.</param>
    public async Task<T> Run<T>(Func<T> work, CancellationToken end)
    {
        await turns.WaitAsync(end);
        try
        {
            return work();
        }
        finally
        {
            turns.Release();
        }
    }
}
