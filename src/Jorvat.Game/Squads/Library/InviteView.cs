namespace Jorvat.Game.Squads;

/// <summary>What a screen that shows invitations derives from.</summary>
public class InviteView : Component;
