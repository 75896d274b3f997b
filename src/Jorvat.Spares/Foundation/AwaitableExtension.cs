/*
 * Acts as awaitable and awaiter at once for a result that is set later or computed on
 * construction. SetResult and SetException store the outcome and call Complete, which runs the
 * waiting continuation; that continuation then fetches the outcome through GetResult.
 */
using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Jorvat.Spares.Foundation;

/// <summary>The smallest awaitable result: one value or failure, one continuation, no locks.</summary>
[AsyncMethodBuilder(typeof(AwaitableTaskMethodBuilder<>))]
public sealed class AwaitableExtension<T> : INotifyCompletion
{
    Exception? failure;
    Action? continuation;

    public AwaitableExtension() { }

    /// <summary>
    /// Runs compute at once on the calling thread; an exception from it leaves the constructor and
    /// is not stored as the failure.
    /// </summary>
    public AwaitableExtension(Func<T> compute) => SetResult(compute());

    public T? Value { get; private set; }
    public bool IsCompleted { get; private set; }

    public AwaitableExtension<T> GetAwaiter() => this;

    public void OnCompleted(Action next)
    {
        continuation = next;
        // With the result already there, Complete has run and will not call this continuation, so
        // it is run here.
        if (IsCompleted)
            next();
    }

    public T GetResult()
    {
        if (!IsCompleted)
            throw new InvalidOperationException("Not completed");
        // Rethrows with the stack trace of the first throw kept.
        if (failure is not null)
            ExceptionDispatchInfo.Throw(failure);
        return Value!;
    }

    public void SetResult(T value)
    {
        if (IsCompleted)
            throw new InvalidOperationException("Already completed");
        Value = value;
        Complete();
    }

    public void SetException(Exception error)
    {
        failure = error;
        Complete();
    }

    void Complete()
    {
        // Must be set before the continuation runs, because that calls GetResult, which throws
        // while this is false.
        IsCompleted = true;
        continuation?.Invoke();
    }
}
