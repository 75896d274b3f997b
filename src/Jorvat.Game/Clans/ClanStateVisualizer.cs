using Jorvat.Game.Ui;

namespace Jorvat.Game.Clans;

/// <summary>Marks the row of the player's own clan.</summary>
public sealed class ClanStateVisualizer : StateVisualizer
{
    public required VisualStateOfClan[] States;

    public ClanVisualState clanState { get; private set; }

    public void SetState(ClanVisualState state) => SetState(clanState = state, States);
}
