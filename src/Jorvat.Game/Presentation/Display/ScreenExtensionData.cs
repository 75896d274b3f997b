namespace Jorvat.Game.Presentation;

/// <summary>The display's resolution as it was when the game started.</summary>
public sealed class ScreenExtensionData : IDisposable
{
    /// <summary>The record of this process, from its initialisation on.</summary>
    public static ScreenExtensionData? Shared { get; private set; }

    public bool IsSetScreenSettings { get; private set; }
    public (int Width, int Height) InitialResolution { get; private set; }
    public float InitialAspectRatio { get; set; }

    public void Initialize()
    {
        Shared = this;
        SetInitialScreenResolution(Screen.DisplaySize);
    }

    /// <summary>Only the first valid resolution counts.</summary>
    public void SetInitialScreenResolution((int Width, int Height) resolution)
    {
        if (IsSetScreenSettings)
            return;
        InitialResolution = resolution;
        IsSetScreenSettings = resolution.Height > 0;
        if (IsSetScreenSettings)
            InitialAspectRatio = (float)resolution.Width / resolution.Height;
    }

    public void Dispose() => Shared = null;
}
