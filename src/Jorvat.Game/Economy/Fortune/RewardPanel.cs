/*
 * Presents a prize in an animated panel. ShowRewardPanel fills in picture and texts, hooks up the
 * button and activates the object, whereupon OnEnabled plays the entrance; a click deactivates it,
 * and OnDisabled brings the whirl to its end state.
 */
namespace Jorvat.Game.Economy;

/// <summary>Whirls in with what the wheel has paid, and goes at a click.</summary>
public sealed class RewardPanel : Component
{
    const float WhirlSeconds = 0.4f;
    const float ContentDelay = 0.3f;
    const float ContentSeconds = 0.1f;

    public required Sprite _sprite;
    public required Label _name;
    public required Label _amount;
    public required UiItem _button;
    public required SceneObject _bgr;

    public void ShowRewardPanel(WheelSector.SectorInfo info)
    {
        _sprite.Atlas = info.Sprite.Atlas;
        _sprite.SpriteName = info.Sprite.SpriteName;
        _name.Text = info.Name;
        _amount.Text = info.Amount;
        SubscribeOnCLick(OnClick);
        SceneObject.IsActive = true;
    }

    public void SubscribeOnCLick(Action action)
    {
        // ShowRewardPanel subscribes at every showing; removing the action first keeps it from
        // being attached twice. Removing one that is not attached does nothing.
        _button.Clicked -= action;
        _button.Clicked += action;
    }

    public void OnClick() => SceneObject.IsActive = false;

    protected override void OnEnabled()
    {
        _bgr.LocalScale = Vector3.Zero;
        _bgr.TweenScale(Vector3.One, WhirlSeconds).Eased(Ease.InSine);
        // 720 degrees are two full turns, so the background ends upright.
        _bgr.TweenTurnBy(720, WhirlSeconds).Eased(Ease.OutQuad);
        SceneObject.TweenMoveBy(new(4, 4, 0), 0.04f).After(WhirlSeconds).Loop(4, thereAndBack: true);

        // The contents wait 0.3 seconds and take 0.1, so they are complete just as the whirl of
        // 0.4 seconds ends and the shaking begins.
        foreach (var part in (SceneObject[])[_sprite.SceneObject, _button.SceneObject])
        {
            part.LocalScale = Vector3.Zero;
            part.TweenScale(Vector3.One, ContentSeconds).After(ContentDelay);
        }
        foreach (var text in (Label[])[_name, _amount])
        {
            text.Alpha = 0;
            text.TweenAlpha(1, ContentSeconds).After(ContentDelay);
        }
    }

    // A whirl that is begun again half-way would leave the panel askew.
    protected override void OnDisabled() => Tween.KillAll(_bgr, complete: true);
}
