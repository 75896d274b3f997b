namespace Jorvat.Game.Platform;

/// <summary>One part of a publication on OK.</summary>
public abstract record OkMedia
{
    public sealed record Text(string Content) : OkMedia;

    public sealed record Photo(Texture Picture) : OkMedia;

    public sealed record AppLink(
        string Content,
        string PictureUrl,
        string PictureMark,
        string PictureTitle,
        string ActionText,
        string ActionMark
    ) : OkMedia;
}
