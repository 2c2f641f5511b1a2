/*
 * Builds two sets of names, one from the exported types by reflection and one from the reference
 * text by regular expressions, and fails with the differences in both directions. Both sides write
 * "Type" or "Type.Member" without parameters or type arguments, so overloads count once. What
 * Built leaves out, such as constructors and overrides, Documented must leave out too, or the sets
 * drift apart.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Lanting.Engine.Tests;

/// <summary>docs/engine.md lists every public member in its csharp blocks (examples are marked cs). People write features from it, so it must be true.</summary>
public partial class ReferenceTests
{
    /// <summary>
    /// DeclaredOnly leaves inherited members to the type that declares them. NonPublic is needed to
    /// see protected ones; IsVisible then drops the private and internal.
    /// </summary>
    const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    [Fact]
    public void The_reference_names_what_the_engine_has()
    {
        HashSet<string> documented = [.. Documented(File.ReadLines(Path.Combine(SourceFolder(), "docs", "engine.md")))];
        HashSet<string> built = [.. typeof(SceneObject).Assembly.GetExportedTypes().SelectMany(Built)];
        string[] missing = [.. documented.Except(built).Order()], untold = [.. built.Except(documented).Order()];
        Assert.True(missing.Length + untold.Length == 0, $"only in docs/engine.md: {string.Join(", ", missing)}\nonly in the engine: {string.Join(", ", untold)}");
    }

    static IEnumerable<string> Built(Type type)
    {
        // Reflection calls a generic type "Name`1", the reference writes "Name<T>"; both become
        // "Name".
        string name = type.Name.Split('`')[0];
        yield return name;
        // A delegate would otherwise list Invoke and its kin.
        if (type.IsSubclassOf(typeof(Delegate))) yield break;
        foreach (MemberInfo member in type.GetMembers(Declared))
            if (IsVisible(member) && !IsOrdinary(member)) yield return $"{name}.{member.Name}";
    }

    /// <summary>
    /// Accessors and operators are special names and fall out, as do constructors and nested types.
    /// A property counts if one accessor is public or protected, a field only if it is public.
    /// </summary>
    static bool IsVisible(MemberInfo member) => member switch
    {
        MethodInfo { IsSpecialName: false } method => IsAccessible(method),
        PropertyInfo property => property.GetAccessors(true).Any(IsAccessible),
        EventInfo added => IsAccessible(added.AddMethod!),
        FieldInfo { IsSpecialName: false } field => field.IsPublic,
        _ => false
    };

    /// Overrides are told where they begin.
    static bool IsAccessible(MethodInfo method) => (method.IsPublic || method.IsFamily) && method.GetBaseDefinition() == method;

    /// What every object or record has.
    static bool IsOrdinary(MemberInfo member) =>
        member.IsDefined(typeof(CompilerGeneratedAttribute)) && member is not PropertyInfo and not EventInfo
        || member.Name is "EqualityContract" or "Deconstruct";

    static IEnumerable<string> Documented(IEnumerable<string> lines)
    {
        // Remembered from line to line, since a member line does not say which type it belongs to.
        string type = "";
        bool isReference = false;
        foreach (string line in lines)
        {
            // Any other fence, a closing one included, ends the reference, so blocks marked cs are
            // passed over.
            if (line.StartsWith("```")) isReference = line == "```csharp";
            if (!isReference) continue;
            string code = line.Split("//")[0];
            // Matches IsAccessible, which counts a method only where it is first declared.
            if (code.Contains(" override ")) continue;
            if (TypeHead().Match(code) is { Success: true } head)
            {
                type = head.Groups["name"].Value;
                yield return type;
                foreach (Match part in RecordPart().Matches(head.Groups["parts"].Value)) yield return $"{type}.{part.Groups[1].Value}";
                // Members on the same line as the type are made to look like an indented line.
                // From "{ bool Ready { get; } }" remains "    bool Ready { get;", which Member can
                // read.
                code = "    " + code[head.Length..].Trim(' ', '{', '}');
                if (head.Groups["kind"].Value == "enum")
                {
                    foreach (Match value in EnumValue().Matches(code)) yield return $"{type}.{value.Groups[1].Value}";
                    continue;
                }
            }
            // A name equal to the type is a constructor. An indexer is written "this" but
            // reflection calls it Item.
            if (Member().Match(code) is { Success: true } member && member.Groups["name"].Value is var name && name != type)
                yield return $"{type}.{(name == "this" ? "Item" : name)}";
        }
    }

    [GeneratedRegex(@"^(\[Flags\] )?public (static |sealed |abstract |readonly )*(?<kind>class|record struct|record|interface|enum) (?<name>\w+)(<[\w, ]+>)?(\((?<parts>.*?)\)(?= :|;| *$|\r))?")]
    private static partial Regex TypeHead();

    [GeneratedRegex(@"[\w>?\]] (\w+)(?= = |,|$)")]
    private static partial Regex RecordPart();

    [GeneratedRegex(@"(\w+)( = -?\w+)?(?=,|$| )")]
    private static partial Regex EnumValue();

    /// <summary>
    /// Takes the first word followed by an opening bracket, brace, equals sign or semicolon: in "
    /// public T Add&lt;T&gt;(T part);" that is Add. Bare void and bool are for interface members,
    /// which have no access word.
    /// </summary>
    [GeneratedRegex(@"^    (public |protected |void |bool ).*?\b(?<name>\w+)(<[\w, ]+>)? *([({=;]|(?<=this)\[)")]
    private static partial Regex Member();

    /// <summary>
    /// The compiler fills in the path of this source file, and two folders up is the root. The test
    /// therefore needs the sources where they were built.
    /// </summary>
    static string SourceFolder([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../.."));
}
