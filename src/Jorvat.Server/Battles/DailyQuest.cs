namespace Jorvat.Server.Battles;

/// <summary>One of a player's quests of the day, in the form that the client reads. It must be done within one battle.</summary>
public sealed record DailyQuest(int Id, QuestGoal Quest)
{
    public int Progress { get; set; }
    public bool IsComplete { get; set; }
}
