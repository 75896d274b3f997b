/*
 * Each enabling builds a new tween, a delay followed by a scaling; disabling kills it and puts
 * back the scale that was read at creation.
 */
namespace Jorvat.Spares.Ui;

/// <summary>Scales the object over and over while it is shown.</summary>
public sealed class AnimationScale : Component
{
    public required float _endValueScale;
    public required float _scalingDuration;
    public float _delayTime;
    public int _loopsCount = Tween.Endless;
    public Ease _easeAnimation = Ease.Linear;
    public bool _thereAndBack = true;

    Tween? _tween;
    Vector3 _startLocalScale;

    protected override void OnCreated() => _startLocalScale = SceneObject.LocalScale;

    /// <summary>
    /// The delay belongs to the looped sequence, not just to the first pass.
    /// </summary>
    protected override void OnEnabled() =>
        _tween = Tween
            .Sequence(Tween.Interval(_delayTime), SceneObject.TweenScale(new(_endValueScale), _scalingDuration))
            .Eased(_easeAnimation)
            .Loop(_loopsCount, _thereAndBack);

    protected override void OnDisabled()
    {
        // Killed first, so that the tween cannot write over the restored scale.
        _tween?.Kill();
        SceneObject.LocalScale = _startLocalScale;
    }
}
