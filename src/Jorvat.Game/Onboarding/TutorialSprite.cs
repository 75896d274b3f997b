namespace Jorvat.Game.Onboarding;

/// <summary>A picture of the tutorials: the tutor, an arrow or a speech bubble.</summary>
public sealed class TutorialSprite : Component
{
    public required Sprite Sprite { get; init; }

    public void Initialize()
    {
        if (SceneObject.TryGet(out SpriteFromRes? loader))
            loader.SetTexture(loader.texName);
    }
}
