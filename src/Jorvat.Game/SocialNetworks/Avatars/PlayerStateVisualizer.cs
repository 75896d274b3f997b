/*
 * Keeps the latest player state readable and hands each new one, with the States list, to the
 * inherited SetState.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Switches the badges beside a player.</summary>
public sealed class PlayerStateVisualizer : StateVisualizer
{
    public required VisualStateOfPlayer[] States;

    public PlayerVisualState playerState { get; private set; }

    public void SetState(PlayerVisualState state) => SetState(playerState = state, States);
}
