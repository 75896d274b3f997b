namespace Jorvat.Game.SocialNetworks;

/// <summary>Asks whether a user belongs to a community.</summary>
public sealed class VKRequestGroupsIsMember : VKRequest<bool>
{
    public override string Method => "groups.isMember";
    public string GroupID { get; set; } = "";
    public int UserID { get; set; }

    public override void Execute()
    {
        parameters["group_id"] = GroupID;
        parameters["user_id"] = UserID;
        base.Execute();
    }

    // The answer has a long and a short form.
    protected override bool Read(object? response) =>
        VKJson.Parse<int>(response is Dictionary<string, object?> details ? details.Member("member") : response) == 1;
}
