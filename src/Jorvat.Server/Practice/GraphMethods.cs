namespace Jorvat.Server.Practice;

/// <summary>What the practice network answers to the paths below "/me" that the game asks Facebook for.</summary>
static class GraphMethods
{
    public static object Run(PracticeVisit visit, string[] edge) =>
        edge switch
        {
            [] => new
            {
                id = $"{visit.Me.Uid}",
                first_name = visit.Me.FirstName,
                last_name = visit.Me.LastName,
            },
            ["friends"] => Data(visit.Friends),
            ["likes", var page] => Data(
                visit.Network.FindGroup(page) is { } group && visit.IsMember(group) ? [group.Id] : []
            ),
            _ => throw PracticeError.UnknownMethod,
        };

    static object Data(List<int> ids) => new { data = ids.ConvertAll(id => new { id = $"{id}" }) };
}
