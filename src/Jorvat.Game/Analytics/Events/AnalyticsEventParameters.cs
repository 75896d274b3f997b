/*
 * Holds the three texts and the number of one analytics event. Every setter changes this object
 * and returns it, so calls can be chained, and whatever is not set again stays for the next
 * sending. The text setters all end in Set, which finds its parameter by the enumeration's type
 * and replaces the whole text.
 */
using Subject = Jorvat.Game.Analytics.AnalyticsEnums.Subject;

namespace Jorvat.Game.Analytics;

/// <summary>Builds an analytics event: category, action, label and one number. It may be changed and sent again.</summary>
public sealed class AnalyticsEventParameters
{
    /// <summary>
    /// The type is the key by which Parameter finds an entry, and First throws if it is missing, so
    /// each enumeration used with Set needs its entry here.
    /// </summary>
    public readonly IReadOnlyList<AEParameter> aEParameters =
    [
        new(typeof(AnalyticsEnums.Category), "eventCategory"),
        new(typeof(AnalyticsEnums.Action), "eventAction"),
        new(typeof(AnalyticsEnums.Label), "eventLabel"),
    ];
    public readonly string valueName = "eventValue";
    public long value;

    public AnalyticsEventParameters SetCategory(
        AnalyticsEnums.Category category,
        Subject subject = Subject.None,
        object? id = null
    ) => Set<AnalyticsEnums.Category>(category, subject, id);

    public AnalyticsEventParameters SetCategory(Subject subject, object? id = null) =>
        Set<AnalyticsEnums.Category>(null, subject, id);

    public AnalyticsEventParameters SetAction(
        AnalyticsEnums.Action action,
        Subject subject = Subject.None,
        object? id = null
    ) => Set<AnalyticsEnums.Action>(action, subject, id);

    public AnalyticsEventParameters SetAction(Subject subject, object? id = null) =>
        Set<AnalyticsEnums.Action>(null, subject, id);

    public AnalyticsEventParameters SetLabel(
        AnalyticsEnums.Label label,
        Subject subject = Subject.None,
        object? id = null
    ) => Set<AnalyticsEnums.Label>(label, subject, id);

    public AnalyticsEventParameters SetLabel(Subject subject, object? id = null) =>
        Set<AnalyticsEnums.Label>(null, subject, id);

    /// <summary>
    /// An event whose number is never set goes out with 0.
    /// </summary>
    public AnalyticsEventParameters SetValue(long number)
    {
        value = number;
        return this;
    }

    public string GetCategory() => Parameter<AnalyticsEnums.Category>().param;

    public override string ToString() =>
        string.Concat(aEParameters.Select(text => $"{text.name}=\"{text.param}\"; ")) + $"{valueName}=\"{value}\"";

    /// <summary>
    /// Joins key, subject and id. Deed.Taken with Subject.Day and 3 gives "Taken Day 3"; Deed.Taken
    /// alone gives "Taken " with a blank at the end; Subject.Day and 3 without a key give "Day 3".
    /// </summary>
    AnalyticsEventParameters Set<T>(T? key, Subject subject, object? id)
        where T : struct, Enum
    {
        // Reports are grouped by these exact texts, so the spare blanks stay.
        Parameter<T>().param = string.Concat(
            key is { } given ? $"{given.ToFriendlyString()} " : "",
            subject == Subject.None ? "" : subject.ToFriendlyString(),
            id is null ? "" : $" {id}"
        );
        return this;
    }

    AEParameter Parameter<T>() => aEParameters.First(text => text.type == typeof(T));
}
