/*
 * Numbers run on from 1 to 11, so a new language goes last.
 */
namespace Jorvat.Server.Tuning;

/// <summary>By the client's numbers.</summary>
enum Language
{
    Russian = 1,
    English,
    German,
    French,
    Chinese,
    Italian,
    Spanish,
    Korean,
    Vietnamese,
    Japanese,
    Portuguese,
}
