/*
 * Shows the damage of a hit as a number that rises, swells and fades. PreparePopup has to run
 * first, as it stores the label's resting place and checks the settings. AnimateLblPopupDamage
 * then starts RaisePopup, and EndPopup cuts it short when the plate is hidden or disabled. The
 * label's IsActive tells whether a rise is under way.
 */
namespace Jorvat.Game.Hud;

public sealed partial class TankIndicator
{
    public required SceneObject wrapperPopupDamage;
    public required Label lblPopupDamage;
    public float popupDamageAnimationTime = 1;
    public float popupDamageAnimationDistance = 75;
    public float popupDamageAnimationMaxScale = 1.5f;

    /// <summary>The share of the animation after which the number fades.</summary>
    public float dissolutionMoment = 0.5f;

    /// <summary>The share of the animation at which the number is largest.</summary>
    public float popupDamageAnimationScalingExtremum = 0.4f;

    Vector3 lblPopupDamageStartPos;
    float lblPopupDamageStartScale;
    bool usePopupDamageAnimation;
    Routine? popupDamageLabelAnimationRoutine;

    /// <summary>A further hit while the number rises only replaces the number.</summary>
    public void AnimateLblPopupDamage(int damage, Vector3 hitPoint)
    {
        if (!usePopupDamageAnimation || Hidden || !SceneObject.IsActiveInHierarchy)
            return;
        lblPopupDamage.Text = $"{damage}";
        // An active label means that RaisePopup is still running; it goes on with the new text,
        // and its progress does not restart.
        if (!lblPopupDamage.SceneObject.IsActive)
            popupDamageLabelAnimationRoutine = StartRoutine(RaisePopup());
    }

    void PreparePopup()
    {
        lblPopupDamageStartPos = lblPopupDamage.SceneObject.LocalPosition;
        lblPopupDamageStartScale = lblPopupDamage.Scale.X;
        EndPopup();
        // The time is a divisor in RaisePopup, and an extremum of 0 or 1 would leave the growing
        // or the shrinking phase without length. If a check fails, the popup stays off.
        usePopupDamageAnimation =
            popupDamageAnimationTime > 0
            && popupDamageAnimationDistance > 0
            && lblPopupDamageStartScale > 0
            && popupDamageAnimationMaxScale >= lblPopupDamageStartScale
            && popupDamageAnimationScalingExtremum is > 0 and < 1;
        if (!usePopupDamageAnimation)
            Log.Error("Wrong Parameters for PopupDamage!", this);
    }

    IEnumerator RaisePopup()
    {
        lblPopupDamage.SceneObject.IsActive = true;
        for (float progress = 0; progress < 1; progress += Time.Delta / popupDamageAnimationTime)
        {
            var peak = popupDamageAnimationScalingExtremum;
            // Runs from 0 to 1 up to the peak and back to 0 at the end. With the peak at 0.4,
            // progress 0.2 and 0.7 both give 0.5, so a label growing from 1 to 1.5 has scale 1.25
            // at both.
            var swelling = Maths.InverseLerp(progress <= peak ? 0 : 1, peak, progress);
            lblPopupDamage.SceneObject.LocalPosition =
                lblPopupDamageStartPos + Vectors.Up * (progress * popupDamageAnimationDistance);
            lblPopupDamage.Scale = new(Maths.Lerp(lblPopupDamageStartScale, popupDamageAnimationMaxScale, swelling));
            // Opaque until dissolutionMoment: with 0.5, progress 0.75 gives alpha 0.5.
            lblPopupDamage.Alpha = Maths.InverseLerp(1, dissolutionMoment, progress);
            yield return Wait.NextFrame;
        }
        lblPopupDamage.SceneObject.IsActive = false;
    }

    void EndPopup()
    {
        popupDamageLabelAnimationRoutine?.Stop();
        // A stopped routine does not reach its own last line, so the label is switched off here;
        // left active, it would keep later hits from starting a rise.
        lblPopupDamage.SceneObject.IsActive = false;
    }
}
