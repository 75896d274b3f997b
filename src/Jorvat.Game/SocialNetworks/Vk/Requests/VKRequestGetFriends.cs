/*
 * Builds a request for one page of friends and turns the answer's items into users. The setters
 * bound the page when it is assigned, and Execute copies type, page and fields into the parameters
 * before the base class goes on, so everything must be set before then.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>Asks for the player's friends to whom he can send an invitation, or a request.</summary>
public sealed class VKRequestGetFriends : VKRequest<List<VKUser>>
{
    public const int MAX_FRIENDS_IN_RESPONSE = 5000;

    public enum Type
    {
        invite,
        request,
    }

    readonly List<VKUserField> fields = [];

    public override string Method => "apps.getFriendsList";
    public Type RequestType { get; set; }

    public int Count
    {
        get;
        // Bounded on assignment: 6000 is kept as 5000 and -1 as 0. Left unset, it goes out as 0.
        set => field = Math.Clamp(value, 0, MAX_FRIENDS_IN_RESPONSE);
    }

    public int Offset
    {
        get;
        set => field = Math.Max(value, 0);
    }

    public void AddField(VKUserField field) => fields.Add(field);

    public override void Execute()
    {
        parameters["extended"] = 1;
        parameters["type"] = RequestType;
        parameters["count"] = Count;
        parameters["offset"] = Offset;
        SetList("fields", fields.Distinct());
        base.Execute();
    }

    protected override List<VKUser> Read(object? response) =>
        VKJson.ListOf(VKJson.Object(response).Member("items"), user => new VKUser(user));
}
