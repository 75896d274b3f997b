namespace Jorvat.Game.SocialNetworks;

/// <summary>What a request can ask about a community, spelt as on the wire.</summary>
public enum VKGroupField
{
    activity,
    addresses,
    age_limits,
    ban_info,
    can_create_topic,
    can_message,
    can_post,
    can_see_all_posts,
    is_favorite,
    is_messages_blocked,
}
