namespace Jorvat.Engine.Audio;

/// <summary>Hands out a clip's frames. Of a streamed clip it holds only the stretch that is being played.</summary>
sealed class ClipReader(AudioClip clip)
{
    const int StretchFrames = 8192;

    readonly short[] stretch = clip.Streamed is null ? clip.Samples : new short[StretchFrames * clip.Channels];
    int start = clip.Streamed is null ? 0 : clip.Frames;

    /// <summary>Left and right, in the range of 16 bits.</summary>
    public Vector2 FrameAt(int frame)
    {
        if (clip.Streamed is { } file && frame - start is < 0 or >= StretchFrames)
        {
            // A voice blends two neighbours, so it comes back for the frame before.
            start = Math.Max(frame - 1, 0);
            file.Read(start * clip.Channels, stretch);
        }
        var first = (frame - start) * clip.Channels;
        return new(stretch[first], stretch[first + clip.Channels - 1]);
    }
}
