namespace Jorvat.Game.Data;

// What is told at its own moment while a profile or a change to one is applied. All else is an event of the dispatcher.
public static partial class ProfileInfo
{
    /// <summary>The backend's fuel is right as of <see cref="lastVisit"/>: what time has earned since is still to come.</summary>
    public static event Action? FuelDated;
    public static event Action? FuelForInviteChanged;
    public static event Action? NickEnteredChanged;
    public static event Action<List<object?>>? QuestsTold;

    /// <summary>The squad and its members, the invitations if there is news of them, and the revision of both.</summary>
    public static event Action<List<object?>, List<object?>?, long>? SquadsTold;
    public static event Action? DebugPanelWanted;

    /// <summary>
    /// The hangar hears of a change before all others. It answers false if it takes the player to another hall, where
    /// everything is read afresh.
    /// </summary>
    public static Func<bool>? TellHangar { get; set; }
}
