using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Engine.Interface;

/// <summary>A picture from an atlas or a whole texture: stretched (its rim kept), tiled, clipped or swept like a clock.</summary>
public sealed partial class Sprite : Visual
{
    static readonly SpriteFrame WholeTexture = new("", Vector2.UnitY, Vector2.UnitX, default);

    Vector2? size;
    SpriteFrame? frame;
    Texture? sheet;

    /// <summary>Looked in before the shared atlas.</summary>
    public SpriteAtlas? Atlas
    {
        get;
        set
        {
            field = value;
            frame = null;
        }
    }

    /// <summary>A null or empty name is ignored. An unknown one shows nothing.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public string SpriteName
    {
        get;
        set
        {
            if (!string.IsNullOrEmpty(value) && (value != field || Texture is not null))
            {
                field = value;
                frame = null;
                Texture = null;
            }
        }
    } = "";

    /// <summary>Shown whole in place of the named picture.</summary>
    public Texture? Texture { get; set; }

    /// <summary>The picture's own size until one is set.</summary>
    public override Vector2 Size
    {
        get => size ?? NaturalSize;
        set => size = value;
    }

    public Vector2 NaturalSize => Texture?.Size ?? Frame?.Size ?? default;

    /// <summary>Fits the picture into the rectangle in place of stretching it.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>Repeats the picture from the lower left corner in place of stretching it.</summary>
    public bool Tiled { get; set; }

    /// <summary>The part that is shown, in shares of the rectangle from its lower left corner.</summary>
    public Rect Clip { get; set; } = new(0, 0, 1, 1);

    /// <summary>The share of a full turn that is shown, clockwise from the top.</summary>
    public float Sweep { get; set; } = 1;

    SpriteFrame? Frame
    {
        get
        {
            if (frame is null && SpriteName != "")
            {
                var home = Atlas?.Has(SpriteName) == true ? Atlas : SpriteAtlas.Shared;
                frame = home.Find(SpriteName);
                sheet = home.Texture;
            }
            return frame;
        }
    }

    public bool HasSprite(string name) => Atlas?.Has(name) == true || SpriteAtlas.Shared.Has(name);
}
