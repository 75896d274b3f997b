namespace Jorvat.Game.Data;

/// <summary>The keys and ids of the offer wall, as the server options give them.</summary>
public sealed record OfferWallSettings(
    string AndroidSdkKey = "",
    string AndroidGcmSenderId = "",
    string IosSdkKey = "",
    string IosEngagementId = "",
    string AndroidEngagementId = "",
    int EngagementLevel = 0
);
