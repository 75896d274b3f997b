/*
 * Answers OK's methods by name, with plain objects that PracticeSite sends as JSON after it has
 * checked that the visitor is logged in.
 */
namespace Jorvat.Server.Practice;

/// <summary>What the practice network answers to the methods that the game calls on OK.</summary>
static class OkMethods
{
    /// <summary>
    /// The invitable friends come before those who play, as in "1", "2", "3", "1001", while
    /// friends.getAppUsers lists only the latter. A group field must hold exactly one id or short
    /// name, such as "102" or "club102"; anything else ends the call with BadField.
    /// </summary>
    public static object Run(PracticeVisit visit, string method) =>
        method switch
        {
            "users.getCurrentUser" => new
            {
                uid = $"{visit.Me.Uid}",
                first_name = visit.Me.FirstName,
                last_name = visit.Me.LastName,
                pic_1 = visit.AvatarOf(visit.Me),
            },
            "users.hasAppPermission" => true,
            "friends.get" => AsTexts(PracticeUser.Invitable.Select(friend => friend.Uid).Concat(visit.Friends)),
            "friends.getAppUsers" => new { uids = AsTexts(visit.Friends) },
            "group.getInfo" => new[] { Describe(visit.Group(visit.Form["uids"])) },
            "group.getUserGroupsByIds" => visit.IsMember(visit.Group(visit.Form["group_id"]))
                ? [new { status = "ACTIVE" }]
                : Array.Empty<object>(),
            "sdk.reportStats" or "sdk.reportPayment" => new { result = true },
            _ => throw PracticeError.UnknownMethod,
        };

    /// <summary>
    /// Uids are numbers on the server but go out as text.
    /// </summary>
    static List<string> AsTexts(IEnumerable<int> uids) => [.. uids.Select(uid => $"{uid}")];

    static object Describe(PracticeGroup group) =>
        new
        {
            uid = $"{group.Id}",
            name = group.Name,
            shortname = group.ShortName,
        };
}
