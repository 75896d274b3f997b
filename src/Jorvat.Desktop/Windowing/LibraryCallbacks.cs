/*
 * Replaces the GLFW callbacks inside the loaded raylib, so that each button, wheel and character
 * event lands in HeardInput. The GLFW functions are looked up in the library file's symbol table,
 * and TryListen turns their places there into addresses in memory. It needs an open window whose
 * context is current on the calling thread. If the file or a symbol is not found, it returns false
 * and changes nothing.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Jorvat.Engine.Input;
using Raylib = Raylib_cs.Raylib;

namespace Jorvat.Desktop.Windowing;

/// <summary>Takes the place of the window library's own ears for buttons, wheel and characters, on Linux and on a Mac.</summary>
static unsafe class LibraryCallbacks
{
    const string Library = "raylib";
    const string KnownFunction = nameof(Raylib.InitWindow);

    /// <summary>Listens to the open window, if the library's file tells where its functions are.</summary>
    public static bool TryListen()
    {
        // The order counts: the first name is the exported one to measure from, the others become
        // hidden[0] to hidden[3].
        string[] names =
        [
            KnownFunction,
            "glfwGetCurrentContext",
            "glfwSetMouseButtonCallback",
            "glfwSetScrollCallback",
            "glfwSetCharCallback",
        ];
        if (FindFile() is not { } file || LibrarySymbols.Find(file, names) is not [var known, .. var hidden])
            return false;

        // How far the library was moved in memory. If the table has the known function at 0x1000
        // and it is loaded at 0x7001000, start is 0x7000000, and adding a hidden function's place
        // gives its address.
        nint start = NativeLibrary.GetExport(NativeLibrary.Load(file), KnownFunction) - known;
        nint window = ((delegate* unmanaged<nint>)(start + hidden[0]))();
        Set(start + hidden[1], window, (delegate* unmanaged[Cdecl]<nint, int, int, int, void>)&HearButton);
        Set(start + hidden[2], window, (delegate* unmanaged[Cdecl]<nint, double, double, void>)&HearWheel);
        Set(start + hidden[3], window, (delegate* unmanaged[Cdecl]<nint, uint, void>)&HearCharacter);
        return true;
    }

    /// <summary>
    /// GLFW returns the callback it had before. That is dropped, so the library no longer hears
    /// these events.
    /// </summary>
    static void Set(nint function, nint window, void* callback) =>
        ((delegate* unmanaged<nint, void*, void*>)function)(window, callback);

    /// <summary>
    /// If the runtime gives no search folders, the text is empty, the split yields nothing and the
    /// result is null.
    /// </summary>
    static string? FindFile() =>
        $"{AppContext.GetData("NATIVE_DLL_SEARCH_DIRECTORIES")}"
            .Split(Path.PathSeparator, StringSplitOptions.RemoveEmptyEntries)
            .Select(folder =>
                Path.Combine(folder, OperatingSystem.IsMacOS() ? $"lib{Library}.dylib" : $"lib{Library}.so")
            )
            .FirstOrDefault(File.Exists);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void HearButton(nint window, int button, int isDown, int modifiers)
    {
        // Buttons beyond the middle one are dropped. The cast relies on MouseButton counting in
        // GLFW's order.
        if (button <= (int)MouseButton.Middle)
            HeardInput.Buttons.Enqueue(((MouseButton)button, isDown != 0, Raylib.GetMousePosition()));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void HearWheel(nint window, double sideways, double upwards) => HeardInput.Notches += (float)upwards;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void HearCharacter(nint window, uint code) => HeardInput.Type((int)code);
}
