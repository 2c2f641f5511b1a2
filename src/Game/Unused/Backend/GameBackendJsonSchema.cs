/*
 * Describes the members an answer must have and checks a GSData against them. The Field and List
 * calls record one rule for each path and return the schema itself, so they can be chained.
 * Validate then walks the rules in order, and CheckField follows a dotted path down, tests the
 * type with Holds and hands nested objects or list items to the Validate of their own schema.
 * Faults travel back up as text, gaining the key of each level on the way.
 */
namespace Lanting;

/// <summary>What an answer of a hosted backend has to hold. Members of members are named by a path with dots.</summary>
public sealed class GameBackendJsonSchema
{
    static readonly Type[] Types = [typeof(bool), typeof(DateTime), typeof(double), typeof(float), typeof(int), typeof(long), typeof(string)];
    /// <summary>
    /// Lists take fewer types than single members: bool and DateTime are missing here, so a rule
    /// made with List&lt;bool&gt; throws when it is checked.
    /// </summary>
    static readonly Type[] ItemTypes = [typeof(double), typeof(float), typeof(int), typeof(long), typeof(string)];

    /// <summary>
    /// Kept in the order of registration, which decides the fault that is reported first. Setting a
    /// path again replaces its rule.
    /// </summary>
    readonly OrderedDictionary<string, FieldValidation> _fields = [];

    public enum FieldMode { Type, ObjectSchema, ListSchema }

    /// <summary>The type is that of the member, or of the items of a list.</summary>
    public readonly record struct FieldValidation(FieldMode Mode, Type FieldType, bool IsList = false, GameBackendJsonSchema? FieldSchema = null)
    {
        public string TypeName => IsList ? $"List of {FieldType.Name}" : FieldType.Name;
    }

    public GameBackendJsonSchema Field(string path, GameBackendJsonSchema fieldSchema) => Set(path, new FieldValidation(FieldMode.ObjectSchema, typeof(GSData), false, fieldSchema));
    public GameBackendJsonSchema List(string path, GameBackendJsonSchema itemSchema) => Set(path, new FieldValidation(FieldMode.ListSchema, typeof(GSData), true, itemSchema));
    public GameBackendJsonSchema Field<T>(string path) => Set(path, new FieldValidation(FieldMode.Type, typeof(T)));
    public GameBackendJsonSchema List<T>(string path) => Set(path, new FieldValidation(FieldMode.Type, typeof(T), true));

    /// <summary>The first fault in words, empty when there is none.</summary>
    public string Validate(GSData? data)
    {
        if (data == null) return "data is null";
        // Stops at the first fault. A missing int at path a.b comes out as {a: {b: not of type
        // 'Int32'}}.
        foreach ((string path, FieldValidation validation) in _fields)
            if (CheckField(path, validation, data) is { Length: > 0 } fault) return $"{{{fault}}}";
        return "";
    }

    GameBackendJsonSchema Set(string path, FieldValidation validation)
    {
        _fields[path] = validation;
        return this;
    }

    static string CheckField(string path, FieldValidation validation, GSData data)
    {
        // Cuts off only the first key: a.b.c becomes a and b.c, and the rest is checked inside the
        // object found under a. An empty path or one of dots alone leaves no parts.
        string[] parts = path.Split('.', 2, StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0) return "empty path";
        string key = parts[0];
        if (parts.Length > 1)
        {
            if (data.Get<GSData>(key) is not { } part) return key + ": not an object";
            return CheckField(parts[1], validation, part) is { Length: > 0 } deeper ? $"{key}: {{{deeper}}}" : "";
        }
        // Has to come before the nested checks, which read the object or list without testing for
        // null.
        if (!Holds(data, key, validation)) return $"{key}: not of type '{validation.TypeName}'";
        if (validation.Mode == FieldMode.ObjectSchema)
            return validation.FieldSchema!.Validate(data.Get<GSData>(key)) is { Length: > 0 } fault ? $"{key}: {{{fault}}}" : "";
        if (validation.Mode == FieldMode.ListSchema)
        {
            List<GSData> items = data.GetList<GSData>(key)!;
            // Items count from zero in the message, and the first faulty one ends the check. An
            // empty list passes.
            for (int i = 0; i < items.Count; i++)
                if (validation.FieldSchema!.Validate(items[i]) is { Length: > 0 } fault) return $"{key}[{i}]: {fault}";
        }
        return "";
    }

    static bool Holds(GSData data, string key, FieldValidation validation)
    {
        Type type = validation.FieldType;
        // A mistake in the schema, not in the data, so it throws instead of returning a fault. It
        // shows only when the rule is checked, not when it is added. GSData is let through because
        // object and list schemas use it.
        if (type != typeof(GSData) && !(validation.IsList ? ItemTypes : Types).Contains(type))
            throw new ArgumentException($"Cannot get a value of type {validation.TypeName} from a GSData instance: this is an unsupported type.");
        return validation.IsList ? data.HasList(key, type) : data.Has(key, type);
    }
}
