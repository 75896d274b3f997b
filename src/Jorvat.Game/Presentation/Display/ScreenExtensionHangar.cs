namespace Jorvat.Game.Presentation.Display;

/// <summary>Corrects the resolution when the hangar starts.</summary>
public sealed class ScreenExtensionHangar : ScreenExtensionBase
{
    protected override void OnStarted() => CorrectResolution().Forget();
}
