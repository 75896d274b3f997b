/*
 * Reads three CPUID leaves into one ASCII string, or returns the runtime's architecture name where
 * those leaves are missing.
 */
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics.X86;
using System.Text;

namespace Jorvat.Desktop;

/// <summary>The name that the processor gives itself, or its architecture where it gives none.</summary>
static class ProcessorName
{
    const uint HighestLeaf = 0x8000_0000,
        FirstNameLeaf = 0x8000_0002,
        LastNameLeaf = 0x8000_0004;

    public static string Read()
    {
        // Extended leaves have the top bit set, so without the cast to uint the answer would count
        // as negative and fail this test.
        if (!X86Base.IsSupported || (uint)Ask(HighestLeaf).Eax < LastNameLeaf)
            return $"{RuntimeInformation.ProcessArchitecture}";
        List<int> letters = [];
        for (var leaf = FirstNameLeaf; leaf <= LastNameLeaf; leaf++)
        {
            var (a, b, c, d) = Ask(leaf);
            // Register order is text order: 3 leaves of 4 registers of 4 bytes give 48 characters.
            letters.AddRange(a, b, c, d);
        }
        return Encoding.ASCII.GetString(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(letters))).Trim('\0', ' ');
    }

    static (int Eax, int Ebx, int Ecx, int Edx) Ask(uint leaf) => X86Base.CpuId((int)leaf, 0);
}
