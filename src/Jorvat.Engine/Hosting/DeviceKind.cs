/*
 * Sorts machines into three forms; DeviceFacts assumes Desktop unless told otherwise.
 */
namespace Jorvat.Engine.Hosting;

public enum DeviceKind
{
    Handheld,
    Console,
    Desktop,
}
