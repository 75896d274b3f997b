namespace Jorvat.Spares.SocialNetworks;

/// <summary>Marker types that name social services.</summary>
public static class Socials
{
    public interface ISocial;

    /// <summary>Stands for every service at once.</summary>
    public sealed class All;

    public sealed class Facebook : ISocial;

    public sealed class GooglePlay : ISocial;

    /// <summary>The markers by name.</summary>
    public static class Core
    {
        static readonly OrderedDictionary<string, ISocial> Networks = [];
        static bool isInitialized;

        static Core() => Initialize();

        public static void Initialize()
        {
            if (isInitialized)
                return;
            RegisterNetwork("Facebook", new Facebook());
            RegisterNetwork("GooglePlay", new GooglePlay());
            isInitialized = true;
        }

        /// <summary>False for a name that is taken, which keeps its marker.</summary>
        public static bool RegisterNetwork(string network, ISocial instance)
        {
            var added = Networks.TryAdd(network, instance);
            if (added)
                Log.Info($"Register new social network '{network}'");
            else
                Log.Warning($"Social network '{network}' already registered");
            return added;
        }

        public static List<string> RegisteredKeys() => [.. Networks.Keys];
    }
}
