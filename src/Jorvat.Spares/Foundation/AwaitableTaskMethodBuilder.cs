/*
 * Drives an async method's state machine and puts its outcome into one AwaitableExtension. Start
 * runs the method, each unfinished await registers MoveNext as its continuation, and the end of
 * the method sets the result or the exception on Task.
 */
using System.Runtime.CompilerServices;

namespace Jorvat.Spares.Foundation;

/// <summary>Lets an async method return an <see cref="AwaitableExtension{T}"/>. Only the compiler calls it.</summary>
public sealed class AwaitableTaskMethodBuilder<T>
{
    public AwaitableExtension<T> Task { get; } = new();

    public static AwaitableTaskMethodBuilder<T> Create() => new();

    /// <summary>
    /// Runs the method on the caller's thread up to its first unfinished await.
    /// </summary>
    public void Start<TMachine>(ref TMachine machine)
        where TMachine : IAsyncStateMachine => machine.MoveNext();

    public void SetStateMachine(IAsyncStateMachine machine) { }

    public void SetResult(T result) => Task.SetResult(result);

    public void SetException(Exception error) => Task.SetException(error);

    /// <summary>
    /// For a struct machine, making the delegate boxes a copy, and that copy carries the method on.
    /// The builder must stay a class, so that the copy and the caller share one Task.
    /// </summary>
    public void AwaitOnCompleted<TAwaiter, TMachine>(ref TAwaiter awaiter, ref TMachine machine)
        where TAwaiter : INotifyCompletion
        where TMachine : IAsyncStateMachine => awaiter.OnCompleted(machine.MoveNext);

    public void AwaitUnsafeOnCompleted<TAwaiter, TMachine>(ref TAwaiter awaiter, ref TMachine machine)
        where TAwaiter : ICriticalNotifyCompletion
        where TMachine : IAsyncStateMachine => awaiter.OnCompleted(machine.MoveNext);
}
