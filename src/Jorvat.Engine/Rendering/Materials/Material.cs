using Jorvat.Engine.Assets;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>How a mesh looks: a way of shading and the named values that it reads (<see cref="MaterialKeys"/>).</summary>
public sealed class Material(Shading shading = Shading.Lit) : MaterialValues, IAsset<Material>
{
    public const int SolidOrder = 2000;
    public const int SeeThroughOrder = 3000;

    public Shading Shading { get; } = shading;
    public string Name { get; set; } = "";

    /// <summary>The name by which a game tells families of materials apart. It does not change the drawing.</summary>
    public string Shader { get; set; } = shading.ToString();

    /// <summary>Among see-through surfaces, the lower order is drawn first.</summary>
    public int DrawOrder { get; set; } = shading == Shading.Lit ? SolidOrder : SeeThroughOrder;

    public bool IsDestroyed { get; private set; }

    public Color Color
    {
        get => GetColor(MaterialKeys.Color);
        set => SetColor(MaterialKeys.Color, value);
    }

    public Texture? MainTexture
    {
        get => GetTexture(MaterialKeys.MainTexture);
        set => SetTexture(MaterialKeys.MainTexture, value);
    }

    public Vector2 MainTextureOffset
    {
        get => GetTextureOffset(MaterialKeys.MainTexture);
        set => SetTextureOffset(MaterialKeys.MainTexture, value);
    }

    public Vector2 MainTextureScale
    {
        get => GetTextureScale(MaterialKeys.MainTexture);
        set => SetTextureScale(MaterialKeys.MainTexture, value);
    }

    public Material Copy()
    {
        var copy = new Material(Shading)
        {
            Name = Name,
            Shader = Shader,
            DrawOrder = DrawOrder,
        };
        copy.CopyValuesFrom(this);
        return copy;
    }

    /// <summary>Whatever still wears the material is no longer drawn.</summary>
    public void Destroy() => IsDestroyed = true;

    public void Write(BinaryWriter writer)
    {
        writer.Write((byte)Shading);
        writer.Write(Name);
        writer.Write(Shader);
        writer.Write(DrawOrder);
        WriteValues(writer);
    }

    public static Material Read(BinaryReader reader)
    {
        var material = new Material((Shading)reader.ReadByte())
        {
            Name = reader.ReadString(),
            Shader = reader.ReadString(),
            DrawOrder = reader.ReadInt32(),
        };
        material.ReadValues(reader);
        return material;
    }
}
