using System.Runtime.InteropServices;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Rendering;

/// <summary>A component that the window finds through the list of all enabled ones of its kind.</summary>
public abstract class Drawn<T> : Component
    where T : Drawn<T>
{
    static readonly List<T> Live = [];

    /// <summary>The enabled ones, in the order in which they were enabled. Valid until one is enabled or disabled.</summary>
    public static ReadOnlySpan<T> All => CollectionsMarshal.AsSpan(Live);

    protected override void OnEnabled() => Live.Add((T)this);

    protected override void OnDisabled()
    {
        // From the end: what lives shortest was enabled last.
        for (var i = Live.Count - 1; i >= 0; i--)
        {
            if (!ReferenceEquals(Live[i], this))
                continue;
            Live.RemoveAt(i);
            return;
        }
    }
}
