namespace Jorvat.Game.Backend;

/// <summary>Makes one bundle available. A failed read ends with no result.</summary>
public abstract class DownloadBundleOperation(string bundleName)
{
    public string BundleName { get; protected set; } = bundleName;

    /// <summary>The references gathered while it waits in the queue.</summary>
    public int RefCount { get; set; } = 1;

    public virtual Bundle? Result => Reading?.Result;
    public virtual bool IsDone => Reading?.IsDone ?? false;
    public virtual float Progress => Reading?.Progress ?? 0;
    public virtual string Error { get; protected set; } = "";
    public bool HasError => Error.Length > 0;

    /// <summary>In bytes, once <see cref="RetrieveSize"/> has found it.</summary>
    public virtual long Size => 0;

    /// <summary>The bundle is not on this device yet.</summary>
    public virtual bool NeedDownload => false;

    protected Deferred<Bundle>? Reading { get; set; }

    public virtual IEnumerator RetrieveSize()
    {
        yield break;
    }

    public IEnumerator DownloadAsync(Action? callback = null)
    {
        yield return DownloadAsyncInternal();
        Error = Reading?.Error ?? "";
        callback?.Invoke();
    }

    protected abstract IEnumerator DownloadAsyncInternal();
}
