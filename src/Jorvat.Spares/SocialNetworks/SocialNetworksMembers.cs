using Jorvat.Game.SocialNetworks;

namespace Jorvat.Spares.SocialNetworks;

/// <summary>What other editions ask of this topic's types, and this one never does.</summary>
public static class SocialNetworksMembers
{
    extension(SettingsLoginItemView view)
    {
        public float LoginItemHeight => view.Layout.Height;
        public float LoginItemWidth => view.loginGroup.Room().Width;
    }

    extension(SettingsLogoutItemView view)
    {
        public float LogoutItemHeight => view.Layout.Height;
    }

    extension(BaseVKRequest request)
    {
        public VKRequestAwaiter GetAwaiter() => new(request.Yield);
    }
}
