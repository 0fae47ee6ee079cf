/*
 * Warns where a null test looks only at the reference of an engine object. For each compilation it
 * looks up the engine's base type, then has Check called for patterns, ?., ?? and ??=. Check
 * reduces the operation to the value tested and the form of the test, and reports it if the
 * value's type derives from the base type and the value doesn't come from Live(). The helpers keep
 * no state, which the concurrent execution relies on.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Orbolo.Analyser;

/// <summary>
/// A destroyed engine object compares equal to null, but patterns, ?. and ?? look at the reference alone. They are refused
/// on engine objects, except on what Live() returns.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class BlindNullTests : DiagnosticAnalyzer
{
    /// <summary>
    /// The message takes the form of the test, the type's name and the suggested replacement, in
    /// the order in which Check passes them.
    /// </summary>
    static readonly DiagnosticDescriptor rule = new(
        "ORB001", "Null test that a destroyed object passes",
        "'{0}' doesn't see that a {1} was destroyed; use == null, or {2}",
        "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            // Without this type in the compilation nothing is registered, so projects that don't
            // know the engine get no warnings.
            if (start.Compilation.GetTypeByMetadataName("Orbolo.Engine.EngineObject") is not { } engineObject)
                return;

            start.RegisterOperationAction(operation => Check(operation, engineObject),
                OperationKind.ConstantPattern, OperationKind.RecursivePattern, OperationKind.DeclarationPattern, OperationKind.TypePattern,
                OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.CoalesceAssignment);
        });
    }

    static void Check(OperationAnalysisContext context, INamedTypeSymbol engineObject)
    {
        // A null value or an empty form means that there is nothing to judge. A pattern needs
        // both: Tested finds its value, FormOf tells whether it amounts to a null test.
        var (tested, form) = context.Operation switch
        {
            IPatternOperation pattern => (Tested(pattern), FormOf(pattern)),
            IConditionalAccessOperation access => (access.Operation, "?."),
            ICoalesceOperation coalesce => (coalesce.Value, "??"),
            ICoalesceAssignmentOperation assignment => (assignment.Target, "??="),
            _ => (null, ""),
        };
        // Plain comes first, so that the type and the Live() call are those of the written
        // expression. For a field hero of an engine type, "hero is not null" gives the form "is
        // not null" and the advice "hero.Live()".
        if (tested is null || form == "" || Plain(tested) is not { Type: { } testedType } value2
            || !IsEngineObject(testedType, engineObject) || IsLive(value2))
            return;

        context.ReportDiagnostic(
            Diagnostic.Create(rule, context.Operation.Syntax.GetLocation(), form, testedType.Name, $"{value2.Syntax}.Live()"));
    }

    /// <summary>How a pattern tests for null; empty for one that asks for something else.</summary>
    static string FormOf(IPatternOperation pattern) => pattern switch
    {
        IConstantPatternOperation { Value: var value } when IsNull(value) => pattern.Parent is INegatedPatternOperation
            ? "is not null"
            : "is null",
        IRecursivePatternOperation { MatchedType: var type } when Same(type, pattern.InputType) => "is { }",
        IDeclarationPatternOperation { MatchedType: { } type } when Same(type, pattern.InputType) => $"is {type.Name}",
        ITypePatternOperation { MatchedType: { } type } when Same(type, pattern.InputType) => $"is {type.Name}",
        _ => "",
    };

    /// <summary>
    /// What a pattern looks at: the value before "is" or "switch". The members that a larger pattern names live as long as it.
    /// </summary>
    static IOperation? Tested(IPatternOperation pattern)
    {
        // Climbs out of not, and and or, which all look at the same value. In "x is not null" the
        // constant pattern's parent is the negation, and the parent of that is the test that holds
        // x. A pattern inside a property pattern ends at another kind of parent and gives null, so
        // it is passed over.
        var user = pattern.Parent;
        while (user is INegatedPatternOperation or IBinaryPatternOperation)
            user = user.Parent;
        return user switch
        {
            IIsPatternOperation test => test.Value,
            ISwitchExpressionArmOperation { Parent: ISwitchExpressionOperation choice } => choice.Value,
            IPatternCaseClauseOperation { Parent.Parent: ISwitchOperation choice } => choice.Value,
            _ => null,
        };
    }

    /// <summary>
    /// A null literal may sit inside an implicit conversion to the tested type, so that is peeled
    /// off first.
    /// </summary>
    static bool IsNull(IOperation value) => Plain(value).ConstantValue is { HasValue: true, Value: null };

    /// <summary>
    /// The default comparer ignores nullable annotations, so Enemy and Enemy? count as the same
    /// type.
    /// </summary>
    static bool Same(ITypeSymbol? a, ITypeSymbol? b) => SymbolEqualityComparer.Default.Equals(a, b);

    static IOperation Plain(IOperation operation)
    {
        // Conversions may be nested, hence the loop. A cast that is written out stays, and its
        // type is the one judged.
        while (operation is IConversionOperation { IsImplicit: true } conversion)
            operation = conversion.Operand;
        return operation;
    }

    static bool IsEngineObject(ITypeSymbol type, INamedTypeSymbol engineObject)
    {
        // A type parameter counts through its constraints; the call to itself also follows T : U
        // where U is the one bound to an engine type.
        if (type is ITypeParameterSymbol parameter)
            return parameter.ConstraintTypes.Any(constraint => IsEngineObject(constraint, engineObject));
        // Starts at the type itself, so the base type counts too. An interface has no base type
        // and ends as false.
        for (var current = type; current is not null; current = current.BaseType)
            if (Same(current, engineObject))
                return true;
        return false;
    }

    /// <summary>
    /// Goes by the method's name alone. The second form covers a chain such as a?.B.Live(), where
    /// the call sits inside the conditional access.
    /// </summary>
    static bool IsLive(IOperation value) => value is IInvocationOperation { TargetMethod.Name: "Live" }
        or IConditionalAccessOperation { WhenNotNull: IInvocationOperation { TargetMethod.Name: "Live" } };
}
