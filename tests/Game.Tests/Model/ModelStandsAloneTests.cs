/*
 * Reads the IL of four model classes and fails when one of their methods uses a field or method
 * declared by a component that isn't listed as unseen. The theory collects the methods of a model
 * and of its nested types, and MembersUsedBy walks each body instruction by instruction and yields
 * the members it refers to. What remains after the filter is reported as distinct "Type.Member"
 * names, so a failure says what to remove.
 */
using System.Reflection;
using System.Reflection.Emit;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class ModelStandsAloneTests
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    // components that hold data or rules and draw nothing
    private static readonly Type[] Unseen =
    [
        typeof(Brain), typeof(GameSettings), typeof(GameLoadingManager), typeof(TuningDataManager),
        typeof(BetAmountManager), typeof(VeskoTuning), typeof(SlotMachineThemeConfig), typeof(Symbol),
        typeof(SymbolCollectionManager), typeof(CustomMechanics),
    ];

    /// <summary>
    /// Keyed by the opcode's signed 16-bit value, so two-byte codes have negative keys: FE 01
    /// becomes (short)0xFE01 = -511.
    /// </summary>
    private static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    [Theory]
    [InlineData(typeof(SlotMachineModel))]
    [InlineData(typeof(SymbolCollectionManagerModel))]
    [InlineData(typeof(SlotMachineSpinResolverModel))]
    [InlineData(typeof(PredefinedReelIndexController))]
    public void The_model_touches_nothing_that_is_on_screen(Type model)
    {
        // Own includes DeclaredOnly, so inherited methods stay out. Nested types are added because
        // lambdas and iterators can be compiled into them.
        var touched = model.GetNestedTypes(Own).Append(model).SelectMany(type => type.GetMethods(Own))
            .SelectMany(MembersUsedBy)
            .Where(member => member.DeclaringType!.IsSubclassOf(typeof(Component))
                && !Unseen.Contains(member.DeclaringType));
        Assert.Empty(touched.Select(member => $"{member.DeclaringType!.Name}.{member.Name}").Distinct());
    }

    private static IEnumerable<MemberInfo> MembersUsedBy(MethodInfo method)
    {
        var body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        var at = 0;
        while (at < body.Length)
        {
            var hasTwoBytes = body[at] == 0xFE;
            var code = Codes[hasTwoBytes ? (short)(0xFE00 | body[at + 1]) : body[at]];
            at += code.Size;
            // A token only has meaning within its module, and the generic arguments are needed
            // where it mentions type parameters.
            if (code.OperandType is OperandType.InlineField or OperandType.InlineMethod)
                yield return method.Module.ResolveMember(BitConverter.ToInt32(body, at),
                    method.DeclaringType!.GetGenericArguments(), method.GetGenericArguments())!;
            // Each operand must be skipped by its exact length, or its bytes would be read as
            // opcodes. A switch holds a count and that many targets: three cases take 4 + 4 * 3 =
            // 16 bytes.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
        }
    }
}
