using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>A waiting indicator that turns in steps, like the hand of a clock.</summary>
public sealed class WaitingIndicatorBH : WaitingIndicatorBase
{
    /// <summary>Seconds between two steps.</summary>
    public float rotateSmoothlyPause = 0.1f;
    public float rotateSmoothlyAngle = -18;

    float rotateSmoothlyPauseCounter;

    protected override void Spin()
    {
        rotateSmoothlyPauseCounter += Time.Step;
        if (rotateSmoothlyPauseCounter < rotateSmoothlyPause)
            return;
        rotateSmoothlyPauseCounter = 0;
        circle.SceneObject.Turn(Vectors.Forward, rotateSmoothlyAngle);
    }
}
