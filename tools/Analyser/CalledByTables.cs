/*
 * Silences the unused-member message IDE0051 for members that carry a Template or Startup
 * attribute. It goes through the reported diagnostics, finds the symbol declared at each location
 * and reads its attributes.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Orbolo.Analyser;

/// <summary>Private templates and start-up hooks are in use: the tables written at build time call them.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class CalledByTables : DiagnosticSuppressor
{
    static readonly SuppressionDescriptor unused = new("ORB101", "IDE0051", "Called through a table written at build time");

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions => [unused];

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (var diagnostic in context.ReportedDiagnostics)
        {
            // A diagnostic without a syntax tree has no declaration to look up, so it stays.
            if (diagnostic.Location.SourceTree is not { } tree)
                continue;
            var node = tree.GetRoot(context.CancellationToken).FindNode(diagnostic.Location.SourceSpan);
            var symbol = context.GetSemanticModel(tree).GetDeclaredSymbol(node, context.CancellationToken);
            // The symbol is null if the node declares nothing; comparing with true then leaves the
            // diagnostic standing. The names are compared without their namespace.
            if (symbol?.GetAttributes()
                .Any(attribute => attribute.AttributeClass?.Name is "TemplateAttribute" or "StartupAttribute") == true)
                context.ReportSuppression(Suppression.Create(unused, diagnostic));
        }
    }
}
