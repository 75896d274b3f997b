/*
 * Shows one of two optional icons, as IsGold says.
 */
namespace Jorvat.Game.Economy;

/// <summary>Switches between a gold and a silver icon.</summary>
public sealed class MoneyIcon : Component
{
    public SceneObject? goGoldIcon;
    public SceneObject? goSilverIcon;

    public bool IsGold
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    }

    /// <summary>
    /// Applies the default as well, since an IsGold that was not set would otherwise leave both
    /// icons as the scene has them.
    /// </summary>
    protected override void OnStarted() => Apply();

    void Apply()
    {
        goGoldIcon?.IsActive = IsGold;
        goSilverIcon?.IsActive = !IsGold;
    }
}
