namespace Jorvat.Game.SocialNetworks;

/// <summary>What the services of OK share about its groups.</summary>
static class OkGroups
{
    public const string MembershipMethod = "group.getUserGroupsByIds";

    /// <summary>The group that earns the social bonus; none if the server names none.</summary>
    public static string? Rewarded => SocialNetworkGroup.GameGroupOf("ok");

    public static bool IsMember(JsonPrefs answer, string statusPath) =>
        answer.ValueString(statusPath, "UNKNOWN") is "ACTIVE" or "BLOCKED" or "MODERATOR" or "ADMIN";
}
