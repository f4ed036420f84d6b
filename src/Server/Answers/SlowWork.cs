namespace Lockwork.Server;

/// <summary>What keeps a core busy for long takes turns, so that quick questions are answered beside it. Who waits holds no thread.</summary>
internal sealed class SlowWork
{
    private readonly SemaphoreSlim turns = new(Math.Max(1, Environment.ProcessorCount / 2));

    public async Task<T> Run<T>(Func<T> work)
    {
        await turns.WaitAsync();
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
