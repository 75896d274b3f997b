namespace Jorvat.Server.Practice;

/// <summary>A group that users of the practice network can join.</summary>
sealed record PracticeGroup(int Id, string Name)
{
    public string ShortName => $"club{Id}";
}
