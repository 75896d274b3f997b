namespace Jorvat.Game.Presentation;

/// <summary>Corrects the resolution when a battle is created, and again when it starts.</summary>
public sealed class ScreenExtensionBattle : ScreenExtensionBase
{
    protected override void OnCreated() => CorrectResolution().Forget();

    protected override void OnStarted() => CorrectResolution().Forget();
}
