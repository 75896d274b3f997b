using Jorvat.Game.Backend;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>A shop's call to the backend about one vehicle. While it is under way the shops take no other order.</summary>
public static class ShopRequest
{
    public static bool IsBusy => HangarController.Instance is { isWaitingForSaving: true } || DoubleClick.IsUnderWay;

    /// <summary>Dims the boxes' buttons until the answer is here; its profile changes are applied before the callback.</summary>
    public static void Post(
        string path,
        UserVehicle vehicle,
        (string Name, object Value)[] fields,
        Action<Response, bool> finished
    )
    {
        var hangar = HangarController.Instance!;
        var request = Manager.Instance.CreateRequest(path);
        request.Form.Add("tankId", vehicle.Info.id);
        foreach (var (name, value) in fields)
            request.Form.Add(name, value);

        SetWaiting(true);
        Manager.StartAsyncRequest(request, response => Finish(response, true), response => Finish(response, false));

        void SetWaiting(bool waiting)
        {
            hangar.isWaitingForSaving = waiting;
            MenuController.SetOrderButtonsActivated(!waiting);
        }

        void Finish(Response response, bool success)
        {
            // The player may have left for a battle meanwhile.
            if (hangar.IsDestroyed)
                return;
            SetWaiting(false);
            finished(response, success);
        }
    }

    /// <summary>
    /// The same for an order that costs money, whose failure is signalled. It names the price in the box, so that the
    /// backend can refuse it when a sale has just ended.
    /// </summary>
    public static void Purchase(
        string path,
        UserVehicle vehicle,
        (string Name, object Value)[] fields,
        HangarBuyingBox? box,
        Action<Response, bool> finished
    ) =>
        Post(
            path,
            vehicle,
            box?.Price is { } shown ? [.. fields, ("price", shown.value)] : fields,
            (response, success) =>
            {
                if (!success)
                    SignalManager.Bus.Fire(new BuyInGameFailedSignal(response));
                finished(response, success);
            }
        );

    /// <summary>If the answer to this player's order was lost, says so. The profile is fetched once the backend is back.</summary>
    public static void ExplainOutage(Response response, string textKey = "OrderUnanswered")
    {
        if (response is { IsUnanswered: true, IsOwn: true } && HangarController.Instance != null)
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText(textKey));
    }

    /// <summary>Says why an item was not sold from this box.</summary>
    public static void ExplainRefusal(Response response, HangarBuyingBox? box)
    {
        if (
            box is HangarSaleBuyingBox or HangarSaleRentBox
            && response.ServerError == Error.INTERNAL_INVALID_PARAMETERS
        )
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("SaleIsOver"));
        else
            ShowError(response);
    }

    public static void ShowError(Response response, Action? closed = null) =>
        MessageBox.Show(
            MessageBox.Type.Info,
            response.IsUnanswered
                ? Localizer.GetText("OrderUnanswered")
                : Localizer.GetText("ApplicationError", response.ServerError),
            _ => closed?.Invoke()
        );
}
