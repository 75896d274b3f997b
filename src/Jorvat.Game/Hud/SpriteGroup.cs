namespace Jorvat.Game.Hud;

/// <summary>A handle on all the sprites under one object.</summary>
public sealed class SpriteGroup
{
    readonly Sprite[] sprites;

    public SpriteGroup(SceneObject? parent)
    {
        GO = parent ?? throw new ArgumentException("Null as parentTransform SpriteGroup constructor");
        sprites = parent.GetAllBelow<Sprite>();
        if (sprites.Length == 0)
            Log.Error("There are no sprites for SpriteGroup", parent);
    }

    public SceneObject GO { get; }

    public string CurrentSpriteName => sprites.Length > 1 ? "" : sprites[0].SpriteName;

    public Vector2 SpriteScale
    {
        get => sprites[0].Scale;
        set => SetScale(value);
    }

    /// <summary>Of the first sprite only.</summary>
    public Color SpriteColor
    {
        get => sprites[0].Color;
        set => sprites[0].Color = value;
    }

    public void SetScale(Vector2 scale)
    {
        foreach (var sprite in sprites)
            sprite.Scale = scale;
    }

    /// <summary>A group of several sprites keeps its pictures.</summary>
    public void SetSprite(string name)
    {
        if (sprites is [var only])
            only.SpriteName = name;
    }
}
