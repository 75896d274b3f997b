using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Onboarding;

/// <summary>A picture of the tutorials: the tutor, an arrow or a speech bubble.</summary>
public sealed class TutorialSprite : Component
{
    public const string CharacterTexture = "tutorCharacter";

    public required Sprite Sprite { get; init; }

    /// <summary>Gives a picture that is loaded from the resources the tutor of this edition.</summary>
    public void Initialize()
    {
        var (texture, width, height) = GameData.ClearGameFlags(GameData.CurrentGame) switch
        {
            Game.Jorvat => (CharacterTexture, 304, 302),
            Game.Morvane => (CharacterTexture, 300, 351),
            _ => ("", 0, 0),
        };
        SceneObject.Get<SpriteFromRes>()?.SetTexture(texture, width, height);
    }
}
