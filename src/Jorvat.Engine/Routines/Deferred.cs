using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Routines;

/// <summary>Work that is done in a later frame and ends with a result or with the text of its failure.</summary>
public sealed class Deferred<T> : IWaitable
    where T : class
{
    internal Deferred(Func<T?> work) => Run(work).Forget();

    public bool IsDone { get; private set; }
    public float Progress => IsDone ? 1 : 0;
    public T? Result { get; private set; }
    public string? Error { get; private set; }

    async Task Run(Func<T?> work)
    {
        await Frames.Next();
        try
        {
            Result = work();
        }
        catch (ContentException failure)
        {
            Error = failure.Message;
        }
        finally
        {
            IsDone = true;
        }
    }
}
