namespace Jorvat.Game.Presentation;

/// <summary>Records the display's resolution, in case it was not known when the game started.</summary>
public sealed class ScreenExtensionLoading : ScreenExtensionBase
{
    public void SetInitialResolution() => m_screenExtensionData?.SetInitialScreenResolution(Screen.DisplaySize);

    protected override void OnCreated() => SetInitialResolution();

    protected override void OnStarted() => SetInitialResolution();
}
