/*
 * Puts the pack named by the profile's flash sale at the head of its currency's row and removes it
 * once the time is up. CheckFlashSale starts the routine, and saleLotIsInitialized keeps a second
 * one from starting beside it.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Economy;

// The pack that stands first in its row, with a countdown, while the profile names it.
public sealed partial class Bank
{
    public required Template<BankLot> bankLotFlashSaleTemplate;

    double flashSaleEndtime;
    bool saleLotIsInitialized;

    long FlashSaleRemain => (long)(flashSaleEndtime - GameData.CorrectedCurrentTimeStamp);

    void CheckFlashSale()
    {
        var sale = new JsonPrefs(ProfileInfo.flashSale ?? []);
        // The running countdown reads this field every frame, so a repeated check can lengthen or
        // shorten it.
        flashSaleEndtime = sale.ValueDouble("lifetimeEnd");
        if (
            BankData.prices.GetValueOrDefault(sale.ValueString("id")) is { bankLot: not null } pack
            && FlashSaleRemain > 0
            && !saleLotIsInitialized
        )
            StartRoutine(RunFlashSale(pack));
    }

    IEnumerator RunFlashSale(BankItemPrice pack)
    {
        saleLotIsInitialized = true;
        var row = RowOf(pack.currency);
        var lot = AddLot(bankLotFlashSaleTemplate, pack);
        lot.Copy(pack.bankLot!);
        row.MoveToFront(lot.SceneObject);
        row.FramesReposition();
        // Starting from -1 makes the first pass write the timer; later ones write only when the
        // whole second changes.
        for (long shown = -1; FlashSaleRemain >= 0; )
        {
            if (shown != FlashSaleRemain)
                lot.SetTimerValue(Clock.GetTimerString(shown = FlashSaleRemain));
            yield return Wait.NextFrame;
        }
        row.Discard(lot.SceneObject);
        saleLotIsInitialized = false;
    }
}
