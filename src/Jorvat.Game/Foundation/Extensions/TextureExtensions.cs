namespace Jorvat.Game.Foundation;

/// <summary>Rescales pictures in place to an exact size; the proportions are not kept.</summary>
public static class TextureExtensions
{
    public static void ScaleDownTexture(this Texture texture, int width, int height)
    {
        if (width < texture.Width || height < texture.Height)
            texture.ScaleTexture(width, height);
    }

    public static void ScaleTexture(this Texture texture, int width, int height)
    {
        if (width > 0 && height > 0)
            texture.Resize(width, height);
    }
}
