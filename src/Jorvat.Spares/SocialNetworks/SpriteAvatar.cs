/*
 * Asks the Registry for the avatar named by platform and uid, at start or whenever LoadAvatar is
 * called, and shows the answer on its object's sprite. With no platform or user set, no request
 * goes out.
 */
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Spares.SocialNetworks;

/// <summary>Puts one player's picture on the sprite of its object.</summary>
public sealed class SpriteAvatar : Component
{
    public SocialPlatform platform;
    public string? uid;

    public IAvatarRecord? AvatarRec { get; private set; }

    public void LoadAvatar(SocialPlatform network, string userId)
    {
        platform = network;
        uid = userId;
        LoadAvatar();
    }

    public void LoadAvatar()
    {
        if (platform != SocialPlatform.Undefined && !string.IsNullOrEmpty(uid))
            Registry.Instance.GetAvatar(platform, uid, OnAnswer);
    }

    protected override void OnStarted() => LoadAvatar();

    void OnAnswer(bool success, IAvatarRecord? record)
    {
        // The fields may change while a request is under way: if uid goes from "1" to "2", the
        // late record for "1" is dropped here.
        if (!success || IsDestroyed || record?.Platform != platform || record.Uid != uid)
            return;
        if (SceneObject.Get<Sprite>() is null)
            Log.Info("SpriteAvatar - Missing sprite object. Creating.");
        (AvatarRec = record).ShowOn(SceneObject.GetOrAdd<Sprite>());
    }
}
