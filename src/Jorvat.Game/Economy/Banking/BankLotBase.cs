/*
 * Gives a store card its size, that of the background after scaling, and a button to which each
 * SetBtnAction call adds another handler.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>A card in one of the store's rows.</summary>
public class BankLotBase : ScrollableItem
{
    public required Sprite bgSprite;
    public required UiItem btn;

    public override Vector2 Size => bgSprite.Size * bgSprite.Scale;

    public override void Initialize(params object[] parameters) { }

    public void SetBtnAction(Action<UiItem> action) => btn.ItemClicked += action;
}
