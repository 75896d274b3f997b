namespace Jorvat.Spares.Hud;

/// <summary>A sight whose two rings turn against each other. Speeds are in degrees per second.</summary>
public sealed class AnimatedGunsightFQ : Component
{
    public required Sprite innerSprite;
    public required Sprite outerSprite;
    public float innerRotationSpeed = 50;
    public float outerRotationSpeed = -50;

    protected override void OnFrame()
    {
        innerSprite.SceneObject.Turn(Vector3.UnitZ, innerRotationSpeed * Time.Delta);
        outerSprite.SceneObject.Turn(Vector3.UnitZ, outerRotationSpeed * Time.Delta);
    }
}
