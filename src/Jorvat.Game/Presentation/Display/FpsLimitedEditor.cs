using Jorvat.Game.Data;

namespace Jorvat.Game.Presentation;

/// <summary>Limits the frame rate in the hangar and frees it for a battle. The frame loop paces itself, with no vertical sync.</summary>
public sealed class FpsLimitedEditor : Component
{
    public int hangarLimitFPS_Mobile = 30;

    /// <summary>-1 leaves the rate to the engine.</summary>
    public int platformsDefaultFrameRate = -1;

    protected override void OnCreated()
    {
        this.Listen(EventId.QualityLevelChanged, OnHangarInit);
        this.Listen(EventId.ProfileInfoLoadedFromServer, OnHangarInit);
        this.Listen(EventId.AfterLocalizationLoad, OnHangarInit);
        this.Listen(EventId.AfterHangarInit, OnHangarInit);
        this.Listen(EventId.WentToBattle, OnWentToBattle);
    }

    void OnHangarInit()
    {
        if (GameData.IsHangarScene)
            App.FrameRate = hangarLimitFPS_Mobile;
    }

    void OnWentToBattle() => App.FrameRate = platformsDefaultFrameRate;
}
