// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Presentation.Display;

/// <summary>What the scenes' screen extensions share.</summary>
public sealed class ScreenExtensionData : IDisposable
{
    public void Initialize() { }

    public void Dispose() { }
}
