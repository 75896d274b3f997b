namespace Jorvat.Game.Presentation;

/// <summary>Corrects the resolution when the hangar starts.</summary>
public sealed class ScreenExtensionHangar : ScreenExtensionBase
{
    protected override void OnStarted() => CorrectResolution().Forget();
}
