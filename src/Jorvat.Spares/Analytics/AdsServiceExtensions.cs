/*
 * Reports an advert's end as one analytics event in the Advertisement category, with the player's
 * level at that moment as its value.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;

namespace Jorvat.Spares.Analytics;

/// <summary>Reports how an advert ended.</summary>
public static class AdsServiceExtensions
{
    /// <summary>
    /// The source is not read; the subject of the event comes from the service argument.
    /// </summary>
    public static void ReportAnalyticsEvent(
        this IAdsService source,
        AnalyticsEnums.Subject service,
        AnalyticsEnums.Action result,
        AnalyticsEnums.Label zone
    ) =>
        EventAnalyticsWrapper.LogEvent(
            new AnalyticsEventParameters()
                .SetCategory(AnalyticsEnums.Category.Advertisement, service)
                .SetAction(result)
                .SetLabel(zone)
                .SetValue(ProfileInfo.Level)
        );
}
