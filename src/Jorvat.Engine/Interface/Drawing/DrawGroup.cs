using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>Gives an object and all below it a layer, an order and an opacity.</summary>
public class DrawGroup : Component
{
    /// <summary>Without one, the parent's layer holds.</summary>
    public DrawLayer? Layer { get; set; }

    /// <summary>Added to the order of everything below.</summary>
    public int Order { get; set; }

    public float Alpha { get; set; } = 1;

    internal virtual void Apply(ref ShownWidget inherited)
    {
        inherited.Layer = Layer ?? inherited.Layer;
        inherited.Order += Order;
        inherited.Tint *= new Vector4(1, 1, 1, Alpha);
    }
}
