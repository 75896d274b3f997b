namespace Jorvat.Game.Hangar;

/// <summary>The art of a camouflage.</summary>
public sealed class PatternInEditor : BodykitInEditor
{
    public Vector2 scale = Vector2.One;
    public string maskPropertyKey = MaterialKeys.Mask;

    /// <summary>The mask's name in the camouflage bundle.</summary>
    public string? textureMask;
    public Material? materialMask;
    public bool SwitchMask;
    public List<(string propertyKey, Color color)> colors = [];
    public List<(KX.Constants.TankKQ tank, Vector2 scale)> scales = [];
}
