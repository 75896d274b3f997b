/*
 * Puts a texture from the resources on a child sprite. Enabling the object fills in the anchor's
 * camera and calls SetTexture with the stored texName; the subclass turns that name into a path
 * and passes it to Show.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Ui;

/// <summary>Shows a large picture that is a texture of its own and in no atlas.</summary>
public abstract class SpriteLoader : Component
{
    /// <summary>It stands on a child object.</summary>
    public required Sprite sprFromTex;
    public string texName = "";
    public ScreenAnchor? controlledAnchor;

    public Sprite Sprite
    {
        get => field ??= sprFromTex;
        set;
    }

    /// <summary>
    /// An anchor that already has a camera keeps it.
    /// </summary>
    public void Init() => controlledAnchor?.Camera ??= GameData.CurSceneGuiCamera;

    public abstract void SetTexture(string texName);

    public void SetTexture(string texName, float x, float y)
    {
        SetTexture(texName);
        SetTextureDimensions(x, y);
    }

    public void SetTextureDimensions(float x, float y) => Sprite.Size = new(x, y);

    protected override void OnEnabled()
    {
        Init();
        SetTexture(texName);
    }

    /// <summary>
    /// When nothing is found at the path, the sprite keeps its texture and visibility.
    /// </summary>
    protected void Show(string path)
    {
        if (Resources.Load<Texture>(path) is { } texture)
        {
            sprFromTex.Texture = texture;
            sprFromTex.SceneObject.IsActive = true;
        }
        else
            Log.Error($"SpriteFromRes. Cant find texture Assets/Resources/{path}");
    }
}
