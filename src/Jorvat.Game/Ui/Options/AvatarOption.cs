namespace Jorvat.Game.Ui;

/// <summary>Which pictures of other players the player wants to see.</summary>
public enum AvatarOption
{
    showEverything,
    showOnlyFlags,
    showNothing,
    showOnlyAvatars,
}
