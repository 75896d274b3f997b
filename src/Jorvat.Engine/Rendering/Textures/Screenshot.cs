using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Rendering;

/// <summary>Pictures of the whole window. A host that draws nothing gives an empty one of the window's size.</summary>
public static class Screenshot
{
    /// <summary>Draws the scene as it stands now, and enlarges the picture by <paramref name="sizeFactor"/>.</summary>
    public static Texture Take(int sizeFactor = 1)
    {
        var picture = new Texture(Screen.Width, Screen.Height, HostServices.Current.Window.Capture())
        {
            Name = "Screenshot",
        };
        if (sizeFactor > 1)
            picture.Resize(picture.Width * sizeFactor, picture.Height * sizeFactor);
        return picture;
    }

    public static void Save(string pngPath, int sizeFactor = 1) =>
        File.WriteAllBytes(pngPath, Take(sizeFactor).ToPng());
}
