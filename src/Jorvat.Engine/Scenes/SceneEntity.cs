using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Jorvat.Engine.Scenes;

/// <summary>
/// What scene objects and components share: once destroyed they equal null, so a stored reference needs no
/// clearing. <c>is null</c>, <c>?.</c> and <c>??</c> test the bare reference and do not notice.
/// </summary>
public abstract class SceneEntity
{
    /// <summary>Its destruction hooks have run.</summary>
    public bool IsDestroyed { get; private protected set; }

    public static bool operator ==(SceneEntity? a, SceneEntity? b) =>
        ReferenceEquals(a, b) || (a is null ? b!.IsDestroyed : b is null && a.IsDestroyed);

    public static bool operator !=(SceneEntity? a, SceneEntity? b) => !(a == b);

    public static implicit operator bool([NotNullWhen(true)] SceneEntity? entity) => entity is { IsDestroyed: false };

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => RuntimeHelpers.GetHashCode(this);

    /// <summary>Destroys it inside this call, where <c>Destroy</c> waits for the end of the frame.</summary>
    public abstract void DestroyNow();
}
