namespace Jorvat.Art.Splash;

/// <summary>The picture of the loading screen.</summary>
static class SplashPicture
{
    public static Recipe Recipe =>
        new(
            "splash",
            ["Splash"],
            bundle =>
                bundle.Add(
                    "Splash",
                    Texture.Paint(16, 9, (_, y) => Color.Lerp(Color.Hex(0x3A6A9A), Color.Hex(0x0A111A), y / 8f))
                )
        );
}
