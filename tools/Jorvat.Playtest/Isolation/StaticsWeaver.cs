/*
 * Reads one client assembly and returns its rewritten code and symbols, which ClientAssemblies
 * loads into each client's own context. CallGuards first puts guard calls into the method bodies;
 * AddGuard then gives each type with state that guard, a ready flag and a renamed initialiser. At
 * run time a guard whose flag is unset calls Statics.Prepare, which runs the initialiser and then
 * sets the flag. Statics.Forget clears the flag with the other fields, so the next use initialises
 * again.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;
using Mono.Cecil.Rocks;

namespace Jorvat.Playtest.Isolation;

/// <summary>
/// Rewrites an assembly, in memory, so that its statics can start afresh. A type's initialiser becomes a plain method,
/// and wherever the runtime would have run it, a guard asks <see cref="Statics"/> to.
/// </summary>
static class StaticsWeaver
{
    const string Guard = "<Prepare>";

    public static (byte[] Code, byte[] Symbols) Weave(string assembly)
    {
        using var resolver = new DefaultAssemblyResolver();
        resolver.AddSearchDirectory(AppContext.BaseDirectory);
        using var module = ModuleDefinition.ReadModule(
            Path.Combine(AppContext.BaseDirectory, assembly + ".dll"),
            new() { AssemblyResolver = resolver, ReadSymbols = true }
        );
        List<TypeDefinition> types = [.. module.GetTypes()];
        // Must precede AddGuard: a renamed initialiser is no longer found by GetStaticConstructor,
        // and a guard whose own flag access was guarded would call itself without end.
        foreach (var method in types.SelectMany(type => type.Methods).Where(method => method.HasBody))
            CallGuards(method);
        var prepare = PrepareIn(module);
        foreach (var type in types.Where(HasState))
            AddGuard(type, prepare);

        MemoryStream code = new(),
            symbols = new();
        module.Write(code, new() { SymbolWriterProvider = new PortablePdbWriterProvider(), SymbolStream = symbols });
        return (code.ToArray(), symbols.ToArray());
    }

    /// <summary>The compiler's own types only cache delegates and constants, which may stay.</summary>
    static bool HasState(TypeDefinition type) =>
        !IsCompilers(type)
        && type.FullName != typeof(Statics).FullName
        && (type.Fields.Any(field => field.IsStatic && !field.IsLiteral) || type.GetStaticConstructor() is not null);

    static bool IsCompilers(TypeReference type) => type.Name.StartsWith('<');

    static void CallGuards(MethodDefinition method)
    {
        var body = method.Body;
        List<(Instruction At, TypeReference Owner)> places = [];
        var type = method.DeclaringType;
        // Without beforefieldinit, a static method or constructor triggers the initialiser even if
        // it touches no field. A struct can exist without a constructor call, so its instance
        // methods count too.
        if (!type.IsBeforeFieldInit && (method.IsStatic || method.IsConstructor || type.IsValueType))
            if (type.GetStaticConstructor() is not null && HasState(type))
                places.Add((body.Instructions[0], Itself(type)));
        // A volatile prefix must stay directly before its field instruction, so the guard goes
        // ahead of the prefix.
        foreach (var instruction in body.Instructions)
            if (OwnerOfStatic(instruction) is { } owner)
                places.Add(
                    (instruction.Previous?.OpCode == OpCodes.Volatile ? instruction.Previous : instruction, owner)
                );
        if (places.Count == 0)
            return;

        // Inserted calls could push a target beyond the reach of a short jump, so jumps are long
        // until OptimizeMacros shrinks those that fit.
        body.SimplifyMacros();
        // An instruction may be listed twice: if A's static method opens by loading B's field, the
        // result is guard B, guard A, load.
        foreach (var (at, owner) in places)
        {
            // The instruction itself turns into the call, so that jumps to it pass the guard too.
            var moved = Instruction.Create(OpCodes.Nop);
            moved.OpCode = at.OpCode;
            moved.Operand = at.Operand;
            body.Instructions.Insert(body.Instructions.IndexOf(at) + 1, moved);
            at.OpCode = OpCodes.Call;
            at.Operand = new MethodReference(Guard, method.Module.TypeSystem.Void, owner);
        }
        body.OptimizeMacros();
    }

    /// <summary>
    /// Returns the owner as the instruction names it, not its definition, since each instance of a
    /// generic type has its own statics and flag.
    /// </summary>
    static TypeReference? OwnerOfStatic(Instruction instruction) =>
        instruction is { OpCode.Code: Code.Ldsfld or Code.Ldsflda or Code.Stsfld, Operand: FieldReference field }
        && ClientAssemblies.IsPerClient(field.DeclaringType.Scope.Name)
        && !IsCompilers(field.DeclaringType)
        && HasState(field.DeclaringType.Resolve())
            ? field.DeclaringType
            : null;

    static void AddGuard(TypeDefinition type, MethodReference prepare)
    {
        var known = type.Module.TypeSystem;
        if (type.GetStaticConstructor() is { } initialiser)
        {
            initialiser.Name = Statics.Initialiser;
            // Dropping the special-name attributes makes this an ordinary method, which Statics
            // can call again after each Forget.
            initialiser.Attributes = MethodAttributes.Static | MethodAttributes.Private;
        }
        // Read-only fields could be written neither by the renamed initialiser nor by Forget.
        foreach (var field in type.Fields.Where(field => field.IsStatic))
            field.IsInitOnly = false;
        type.Fields.Add(new(Statics.ReadyFlag, FieldAttributes.Static | FieldAttributes.Private, known.Boolean));

        var guard = new MethodDefinition(Guard, MethodAttributes.Static | MethodAttributes.Public, known.Void);
        var code = guard.Body.GetILProcessor();
        var done = Instruction.Create(OpCodes.Ret);
        code.Emit(OpCodes.Ldsfld, new FieldReference(Statics.ReadyFlag, known.Boolean, Itself(type)));
        code.Emit(OpCodes.Brtrue_S, done);
        code.Emit(OpCodes.Ldtoken, Itself(type));
        code.Emit(OpCodes.Call, prepare);
        code.Append(done);
        type.Methods.Add(guard);
    }

    /// <summary>
    /// The assembly that holds Statics must call its own definition; the others import a reference,
    /// which the client's context resolves to its own copy.
    /// </summary>
    static MethodReference PrepareIn(ModuleDefinition module) =>
        module.GetType(typeof(Statics).FullName)?.Methods.First(method => method.Name == nameof(Statics.Prepare))
        ?? module.ImportReference(typeof(Statics).GetMethod(nameof(Statics.Prepare)));

    /// <summary>A type as its own code names it: a generic one with its parameters for arguments.</summary>
    static TypeReference Itself(TypeDefinition type) =>
        type.HasGenericParameters ? type.MakeGenericInstanceType([.. type.GenericParameters]) : type;
}
