/*
 * Switches a group of objects on and off, with separate times for the two phases. Setting State
 * applies the phase to the objects, and stateOnAwake is what they return to.
 */
using Jorvat.Game.Tools;

namespace Jorvat.Game.Ui;

/// <summary>Shows and hides objects in turn until it is stopped.</summary>
public sealed class TweenBlink : TweenBase
{
    public required SceneObject[] objectsToAnimate;
    public float showingTime = 0.4f;
    public float pauseTime = 0.4f;
    public bool stateOnAwake;

    public bool State
    {
        get;
        set => MiscTools.SetObjectsActivity(objectsToAnimate, field = value);
    } = true;

    protected override void OnInit() => State = stateOnAwake;

    protected override void OnSetToInitialState() => State = stateOnAwake;

    /// <summary>
    /// With both times at 0 the endless loop in Animate would never yield and would hang the game.
    /// </summary>
    protected override bool IsParametersValid() => showingTime > 0 && pauseTime > 0 && objectsToAnimate.Length > 0;

    protected override IEnumerator Animate()
    {
        // A phase lasts whole frames: 0.4 seconds at 0.25 a frame takes two.
        for (State = true; ; State = !State)
        for (float elapsed = 0; elapsed < (State ? showingTime : pauseTime); elapsed += Time.Delta)
            yield return Wait.NextFrame;
    }
}
