namespace Jorvat.Spares.SocialNetworks;

/// <summary>The details of a user that come only when they are asked for.</summary>
public enum VKUserAdditionalFields
{
    CITY,
    IS_FRIEND,
    PHOTO_50,
    PHOTO_100,
    PHOTO_200,
    PHOTO_200_ORIG,
    PHOTO_400_ORIG,
    PHOTO_ID,
}
