using System.Buffers.Binary;

namespace Jorvat.Desktop.Windowing;

/// <summary>Finds functions that a native library keeps to itself, by the table of names in its file.</summary>
public static class LibrarySymbols
{
    const uint ElfFile = 0x464C_457F,
        MacFile = 0xFEED_FACF;

    /// <summary>Their places relative to each other, in the order of the names. Null if the file does not tell them all.</summary>
    public static nint[]? Find(string file, params string[] names)
    {
        byte[] bytes = File.ReadAllBytes(file);
        var (table, prefix) = (uint)Number(bytes, 0) switch
        {
            ElfFile => (FindElfTable(bytes), ""),
            MacFile => (FindMacTable(bytes), "_"),
            _ => (null, ""),
        };
        if (table is null)
            return null;
        var wanted = names.Select(name => System.Text.Encoding.ASCII.GetBytes($"{prefix}{name}\0")).ToArray();
        var places = new nint[names.Length];
        for (int entry = table.Start; entry < table.End; entry += table.EntryBytes)
        {
            // In both formats an entry begins with its name's place among the names, and its value is at 8.
            var name = bytes.AsSpan(table.Names + Number(bytes, entry));
            for (int i = 0; i < wanted.Length; i++)
                if (name.StartsWith(wanted[i]))
                    places[i] = (nint)BinaryPrimitives.ReadInt64LittleEndian(bytes.AsSpan(entry + 8));
        }
        return places.Contains(0) ? null : places;
    }

    static Table? FindElfTable(byte[] file)
    {
        const int SectionBytes = 64,
            EntryBytes = 24,
            SymbolSection = 2;
        int sections = Number(file, 0x28),
            count = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(0x3C));
        for (int section = sections; section < sections + count * SectionBytes; section += SectionBytes)
        {
            if (Number(file, section + 4) != SymbolSection)
                continue;
            int start = Number(file, section + 0x18),
                names = sections + Number(file, section + 0x28) * SectionBytes;
            return new(start, start + Number(file, section + 0x20), EntryBytes, Number(file, names + 0x18));
        }
        return null;
    }

    static Table? FindMacTable(byte[] file)
    {
        const int HeaderBytes = 32,
            EntryBytes = 16,
            SymbolCommand = 2;
        int command = HeaderBytes;
        for (int left = Number(file, 16); left > 0; left--, command += Number(file, command + 4))
        {
            if (Number(file, command) != SymbolCommand)
                continue;
            int start = Number(file, command + 8);
            return new(start, start + Number(file, command + 12) * EntryBytes, EntryBytes, Number(file, command + 16));
        }
        return null;
    }

    static int Number(byte[] file, int place) => BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(place));

    sealed record Table(int Start, int End, int EntryBytes, int Names);
}
