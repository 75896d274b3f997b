using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Interface;

/// <summary>A widget that is drawn. Switching the component off hides it.</summary>
public abstract class Visual : Widget
{
    public Color Color { get; set; } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = new(Color.R, Color.G, Color.B, value);
    }

    /// <summary>Scales the picture alone, not the object's children. A negative value mirrors it.</summary>
    public virtual Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Within a layer a higher order lies on top. Equal ones are drawn in the order of the tree.</summary>
    public int Order { get; set; }

    public override Rect LocalRect => Boxes.Enclose(base.LocalRect, Matrix3x2.CreateScale(Scale));

    internal abstract void Draw(DrawList list);
}
