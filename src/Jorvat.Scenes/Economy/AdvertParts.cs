/*
 * Builds the objects that show adverts and offer videos for a reward. Services starts from the
 * placeholder, a page driven by a LocalAdvertNetwork, and puts the mediation service, the video
 * service and their manager on that network's own scene object. AddOffers works on the hangar
 * instead: it makes two hidden buttons and a news label and hands them to a
 * RewardedVideoController. One button goes into the delivery box, while the caller has to place
 * the other button and the label.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Platform;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Economy;

/// <summary>The advert services with their placeholder, and the hangar's two offers of a video.</summary>
public static class AdvertParts
{
    /// <summary>
    /// The placeholder comes first, because the mediation service needs it as its network and its
    /// scene object carries the services. The manager lists mediation ahead of video, and the
    /// caller gets the one object that holds the whole set.
    /// </summary>
    public static SceneObject Services()
    {
        var network = Placeholder();
        var mediation = new MediationAdsService
        {
            ParsingKey = "Mediation",
            network = network,
            SdkKey = ClientSettings.Current.AdvertKey,
            supportedPlatforms = Enum.GetValues<DeviceKind>(),
            placementData =
            [
                new(PlacementType.Interstitial, "interstitial", "interstitial"),
                new(PlacementType.Rewarded1, "rewarded", "rewarded"),
            ],
        };
        var video = new VideoAdsService { ParsingKey = VideoAdsService.Key };
        return network.SceneObject.With(mediation, video, new ThirdPartyAdsManager { services = [mediation, video] });
    }

    /// <summary>Gives the offer for the after-battle screen and the news of its pay; the other one joins the delivery box.</summary>
    public static (UiItem Offer, Label Paid) AddOffers(HangarFrame frame)
    {
        // This button and the label below get no parent here. They go back to the caller, yet the
        // controller keeps references to them, so the caller must put these same instances on its
        // screen.
        var doubled = Offer("btnDoubleIncome");
        var paid = Kit.Label("lblIncomeDoubled", Theme.Strong).Tinted(Theme.Green).Hidden();
        var free = Offer("btnDeliverFree").Activatable();
        frame.Menu.deliverBox.Holding(free);
        frame.Root.AddChild(
            Kit.Group("RewardedVideo")
                .With(
                    new RewardedVideoController
                    {
                        btnAfterBattleScreen = doubled,
                        lblIncomeDoubled = paid,
                        btnDeliverFree = free,
                        // A video should save more time than it takes.
                        videoSeconds = 2 * LocalAdvertNetwork.RewardedSeconds,
                    }
                )
        );
        return (doubled, paid);

        // Offers start hidden, so a button stays out of sight until something shows it.
        static UiItem Offer(string name) =>
            Kit.Button(name, icon: "icon_video").Sized(340, Theme.ControlHeight).Hidden();
    }

    /// <summary>
    /// Parts are built from the inside out: the network needs the finished screen, question and
    /// ring, and the handlers need the network, so the clicks are wired last.
    /// </summary>
    static LocalAdvertNetwork Placeholder()
    {
        var countdown = Kit.Text("Countdown", "", Theme.Banner);
        var stop = Kit.Button("btnStopAdvert");
        var goOn = Kit.MainButton("btnWatchOn");
        // Under the countdown, which goes on.
        var question = Kit.Window("Question", Kit.Paragraph("lblAdvertStopQuestion", 720), Kit.Row(stop, goOn))
            .Dock(Anchor.LowerCenter, 0, Theme.Gap)
            .Hidden();
        var screen = Kit.Page(
                "Advert",
                Kit.Dimmer().Adjust(cover => cover.Color = Theme.Night),
                Kit.Icon("glow", 1500).Tinted(Theme.Blue with { A = 0.2f }),
                Kit.Column(
                        Kit.Label("lblAdvertTitle", Theme.Big),
                        Kit.Ring("Progress", 120, Theme.Gold, "ring_thin").Holding(countdown).As(out var progress),
                        Kit.Label("lblAdvertRewardHint", Theme.Strong).As(out var hint),
                        Kit.Picture("", 620, 360).As(out var picture),
                        Kit.Text("Vehicle", "", Theme.Title).Tinted(Theme.Gold).As(out var name),
                        Kit.Text("Kind", "", Theme.Caption).As(out var kind),
                        Kit.Paragraph("lblAdvertText", 900, style: Theme.Caption).Tinted(Theme.Soft),
                        Kit.Text("Advice").Wrapped(900).As(out var advice)
                    )
                    .Gap(Theme.Gap),
                question,
                Kit.Button("btnCloseAdvert", caption: "lblCloseWindow", icon: "icon_close")
                    .Dock(Anchor.UpperRight, Theme.Margin, Theme.Margin)
                    .As(out var close)
            )
            .OnLayer(DrawLayer.Waiting, 1)
            .Hidden();
        var network = Kit.Group("ThirdPartyAdsManager", screen)
            .Add(
                new LocalAdvertNetwork
                {
                    screen = screen.SceneObject,
                    rewardHint = hint.SceneObject,
                    question = question.SceneObject,
                    countdown = countdown,
                    progress = progress,
                }
            );
        close.Clicked += network.Close;
        stop.Clicked += network.Skip;
        goOn.Clicked += network.Close;
        // The screen object gets its own close action, bound to the same method as the close
        // button, and an OwnAdvert with the picture and texts made above.
        screen.SceneObject.With(
            new AdvertScreen { close = network.Close },
            new OwnAdvert
            {
                Picture = picture,
                Name = name,
                Kind = kind,
                Advice = advice,
            }
        );
        return network;
    }
}
