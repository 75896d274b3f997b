/*
 * Receives a platform's messages through its public On methods, each of which goes through Pass to
 * be logged and then raised as an event. Only AuthorizationFinished hands the message text on to
 * its subscribers.
 */
using Jorvat.Game.Backend;

namespace Jorvat.Spares.SocialNetworks;

/// <summary>Turns the messages that a platform sends to the object "VkMessageHandler" into events.</summary>
public sealed class VkMessageHandler : Component
{
    public event Action<string>? AuthorizationFinished;
    public event Action? AuthorizationFailed;
    public event Action? TokenUpdated;
    public event Action? TokenExpired;
    public event Action? InitializationFinished;

    /// <summary>
    /// The first access creates the object, so this must be read before messages can reach it by
    /// name. Being persistent, it is made once and then kept in the backing field.
    /// </summary>
    public static VkMessageHandler Instance =>
        field ??= new SceneObject(nameof(VkMessageHandler)) { IsPersistent = true }
            .Spawn()
            .Add<VkMessageHandler>();

    public void OnAuthorizationFinished(string authorizationResult) =>
        Pass($"authorizationResult: {authorizationResult}", () => AuthorizationFinished?.Invoke(authorizationResult));

    public void OnAuthorizationFailed(string message) => Pass("AuthorizationFailed", AuthorizationFailed);

    public void OnTokenUpdated(string message) => Pass($"TokenUpdated message: {message}", TokenUpdated);

    public void OnTokenExpired(string message) => Pass($"TokenExpired message: {message}", TokenExpired);

    public void OnInitializationFinished(string message) =>
        Pass($"InitializationFinished message: {message}", InitializationFinished);

    /// <summary>
    /// An event without subscribers arrives as null handlers; the line is still logged.
    /// </summary>
    static void Pass(string line, Action? handlers)
    {
        // The line can carry text straight from the platform, such as an authorization result, so
        // it is masked before logging.
        Log.Error(Secrets.Mask(line));
        handlers?.Invoke();
    }
}
