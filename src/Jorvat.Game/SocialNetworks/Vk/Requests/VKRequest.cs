namespace Jorvat.Game.SocialNetworks;

/// <summary>A request whose success has a result.</summary>
public abstract class VKRequest<T> : BaseVKRequest
{
    public event Action<T>? OnSuccess;

    public T? Result { get; private set; }

    /// <exception cref="FormatException">The answer cannot be read.</exception>
    protected abstract T Read(object? response);

    protected override Action Accept(object? result)
    {
        var read = Read(result);
        return () => Succeed(read);
    }

    protected void Succeed(T result)
    {
        Result = result;
        OnSuccess?.Invoke(result);
    }
}
