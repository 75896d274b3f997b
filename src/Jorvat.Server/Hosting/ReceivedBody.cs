using System.Buffers;
using System.IO.Pipelines;

namespace Jorvat.Server.Hosting;

/// <summary>
/// A request's body, which stays in the connection's buffers until its turn comes, and then in a lent array. Arrays for all
/// that wait would keep the garbage collector busy, and everybody else waiting.
/// </summary>
sealed class ReceivedBody(PipeReader connection, ReadOnlySequence<byte> received) : IDisposable
{
    byte[]? array;

    public ArraySegment<byte> Take()
    {
        var length = (int)received.Length;
        array = ArrayPool<byte>.Shared.Rent(length);
        received.CopyTo(array);
        connection.AdvanceTo(received.End);
        return new(array, 0, length);
    }

    public void Dispose()
    {
        if (array is null)
            connection.AdvanceTo(received.End);
        else
            ArrayPool<byte>.Shared.Return(array);
    }
}
