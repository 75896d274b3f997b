/*
 * Builds the visible parts of a lesson. Each derived lesson overrides InstantiateTutorialParts and
 * picks from the Add methods here. These all end in AddPart, which creates the object under the
 * lesson's holder; arrows are then handed to their TutorialPointer with a target, a side and a
 * gap.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;
using CamAnchors = Jorvat.Game.Onboarding.TutorialHolder.CamAnchors;

namespace Jorvat.Game.Onboarding;

// The tutor, his message and the arrows. Offsets are interface units.
public abstract partial class Tutorial
{
    public const string CharacterPath = "Tutorials/sprCharacterFromRes";
    public const string ArrowPath = "Tutorials/ArrowPointerWrapper";
    public const string TutorialMessagePath = "Tutorials/tutorialMessage_x_KQ";

    // The tutor rises from the lower edge of the screen, under the column of shops.
    const CamAnchors CharacterAnchor = CamAnchors.lowerLeft;
    const float CharacterXOffset = -50;
    const float CharacterYOffset = 149;
    const float MessageXOffset = 150;
    const float MessageYOffset = 110;

    // From the button's edge to the arrow's tip.
    const float ArrowYOffset = 18;
    const float BackArrowYOffset = 14;
    const float BuyBtnArrowXOffset = 30;

    protected static MainMenuButtons Buttons => TutorialsController.MainMenuButtons;

    protected abstract void InstantiateTutorialParts();

    protected void AddTutor(string messageKey)
    {
        // The tutor takes his place from the vehicle shop button, so he moves with the column if
        // its layout changes.
        var place = Buttons.VehicleShopBtn.Position + Vectors.Right * CharacterXOffset;
        var character = AddPart(CharacterPath, "Character", place, CharacterYOffset);
        // The message is measured from the tutor and made his child, so he has to be created
        // first.
        var message = AddPart(
            TutorialMessagePath,
            messageKey,
            character.Position + Vectors.Right * MessageXOffset,
            MessageYOffset,
            character
        );
        // The message key serves as the object's name and as the key of its text. The prefab needs
        // a descendant called "Message" to hold the agent.
        message.Descendant("Message")!.Add(new LabelLocalizationAgent { key = messageKey });
    }

    /// <summary>A squad's member cannot start a battle, so he is not sent there.</summary>
    protected void AddBattleArrow() =>
        AddArrow(
            () => SquadFacade.IsLedByCaptain ? null : Buttons.GoToBattleBtn.Require<UiItem>(),
            Vector2.UnitY,
            ArrowYOffset
        );

    protected void AddShopArrow(SceneObject button) => AddArrow(button, Vector2.UnitX, ArrowYOffset);

    /// <summary>
    /// The arrow sits on the lower side of the button, unlike the others, which use the upper or
    /// right side.
    /// </summary>
    protected void AddBackArrow() => AddArrow(Buttons.BackBtn, -Vector2.UnitY, BackArrowYOffset).Name = "backArrow";

    /// <summary>During a sale another box holds the button.</summary>
    protected void AddBuyArrow() =>
        AddArrow(() => MenuController.CurrentActionBox?.BtnBuy, Vector2.UnitX, BuyBtnArrowXOffset);

    /// <summary>
    /// The function may find no cell, for example before the shop is filled; the target is then
    /// null.
    /// </summary>
    protected SceneObject AddCellArrow(Func<ShopItemCell?> cell) =>
        AddArrow(() => cell()?.toggle, Vector2.UnitY, ArrowYOffset);

    /// <summary>
    /// Passes the Require method itself and not its result, so the button's UiItem is looked up
    /// only when the pointer asks for it.
    /// </summary>
    SceneObject AddArrow(SceneObject button, Vector2 side, float gap) => AddArrow(button.Require<UiItem>, side, gap);

    /// <summary>
    /// The target is a function because it can change or be absent while the arrow exists: the
    /// action box may be swapped, and a squad member gets null for the battle button.
    /// </summary>
    SceneObject AddArrow(Func<Component?> target, Vector2 side, float gap)
    {
        // Place and height are left at zero, since PointAt gives the arrow its target.
        var arrow = AddPart(ArrowPath, "ArrowPointerWrapper", default, 0);
        arrow.Require<TutorialPointer>().PointAt(target, side, gap);
        return arrow;
    }

    /// <summary>
    /// Arrows and messages get the same lower left anchor as the tutor; only place, height and
    /// parent differ.
    /// </summary>
    SceneObject AddPart(string path, string name, Vector3 place, float height, SceneObject? parent = null) =>
        MenuController.InstantiateTutorialPart(
            holder,
            path,
            (int)CharacterAnchor,
            place,
            height,
            eulerAngles: default,
            name,
            parent: parent
        );

    /// <summary>
    /// Points the holder's anchors at the current scene's interface camera.
    /// </summary>
    void SetCameraToAnchors() => holder.Anchors.ForEach(anchor => anchor.Camera = GameData.CurSceneGuiCamera);
}
