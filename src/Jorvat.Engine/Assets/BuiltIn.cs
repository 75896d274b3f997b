namespace Jorvat.Engine.Assets;

/// <summary>Assets of the bundles that are opened on first use and stay open.</summary>
public static class BuiltIn
{
    public static T Load<T>(string bundle, string name)
        where T : class, IAsset<T> => Bundle.Open(bundle).Load<T>(name);
}
