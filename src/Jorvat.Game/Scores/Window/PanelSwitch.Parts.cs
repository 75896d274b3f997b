using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

public sealed partial class PanelSwitch
{
    /// <summary>An object with a label of its own, which takes the plain label's place unless a panel hides it.</summary>
    public sealed record AdvancedPanelOpts(SceneObject? panel, LabelLocalizationAgent? label);

    /// <summary>One choice of the switch.</summary>
    public sealed class PanelOpts
    {
        public required string key;
        public required string localeLabelKey;

        /// <summary>Shown as it is, if there is no second label.</summary>
        public string plainLabel = "";

        /// <summary>The label's parameter.</summary>
        public string secondLabel = "";
        public List<SceneObject?> hideOnOpen = [];
        public List<PanelSwitch?> hideAdvancedPanelsOnOpen = [];
        public bool isHided;
    }

    /// <summary>One of the two buttons. At the end of the row it is tinted, greyed out or, failing both, hidden.</summary>
    public sealed class PanelButton
    {
        public required UiItem button;
        public Sprite? sprite;
        public bool useColorsForStateControl;
        public Color colorEnabled = Color.White;
        public Color colorDisabled = Color.White with { A = 50 / 255f };
        public ActivatedUpDownButton? activatedScript;

        public void SetEnabled(bool flag)
        {
            if (useColorsForStateControl)
            {
                button.SceneObject.IsActive = true;
                (sprite ??= button.SceneObject.Require<Sprite>()).Color = flag ? colorEnabled : colorDisabled;
            }
            else if (activatedScript is not null)
                activatedScript.Activated = flag;
            else
                button.SceneObject.IsActive = flag;
        }
    }
}
