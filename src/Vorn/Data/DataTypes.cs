/*
 * Finds the data members of a class by reflection and caches them per class. IsData decides
 * whether a type can be data at all, and Gather applies it to public fields and marked properties.
 * IsPlain answers a narrower question for copying: whether an assignment is enough or the value
 * needs a copy of its own.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Vorn;

/// <summary>
/// Decides which members of a class are data. Loading object trees and copying objects use the same rule.
/// </summary>
internal static class DataTypes
{
    /// <summary>
    /// Types that are converted and copied as one whole. A type added here counts as data and as
    /// plain at once, so DataValues.Read needs a branch that can convert it.
    /// </summary>
    static readonly HashSet<Type> values =
    [
        typeof(bool),
        typeof(byte),
        typeof(sbyte),
        typeof(short),
        typeof(ushort),
        typeof(int),
        typeof(uint),
        typeof(long),
        typeof(ulong),
        typeof(float),
        typeof(double),
        typeof(char),
        typeof(string),
        typeof(Vector2),
        typeof(Vector3),
        typeof(Vector4),
        typeof(Quaternion),
        typeof(Color),
        typeof(Rect),
        typeof(Box),
        typeof(FloatRange),
    ];

    /// <summary>
    /// Threads may ask at the same time; Gather may then run twice for a class, but one array is
    /// kept. Callers share that array and must not change it.
    /// </summary>
    static readonly ConcurrentDictionary<Type, DataMember[]> members = [];

    /// <summary>Fields first, then properties.</summary>
    internal static DataMember[] Members(Type type) => members.GetOrAdd(type, Gather);

    /// <summary>
    /// The case of the name matters. Null means the class has no such data member.
    /// </summary>
    internal static DataMember? Find(Type type, string name)
    {
        foreach (var m in Members(type))
            if (m.Name == name)
                return m;
        return null;
    }

    /// <summary>The type of a list's or array's items; null for anything else.</summary>
    internal static Type? ItemType(Type type)
    {
        // int[] and List<int> both give int. int[,] gives null, and so does a class derived from
        // List<int>.
        if (type.IsArray)
            return type.GetArrayRank() == 1 ? type.GetElementType() : null;

        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)
            ? type.GetGenericArguments()[0]
            : null;
    }

    internal static bool IsRecord(Type type) => type.IsDefined(typeof(RecordAttribute), true);

    /// <summary>
    /// Whether a value can be copied by assignment: it holds no lists or other objects of its own, and no references
    /// into a tree.
    /// </summary>
    internal static bool IsPlain(Type type)
    {
        // Assets are shared, so a copy refers to the same asset.
        if (values.Contains(type) || type.IsEnum || typeof(Asset).IsAssignableFrom(type))
            return true;

        // A struct of a float and a Vector3 is plain; with a List<int> added it is not, since both
        // copies would share the list. A record class is not plain, because assignment would share
        // the object.
        return type.IsValueType && IsRecord(type) && Array.TrueForAll(Members(type), m => IsPlain(m.Type));
    }

    static bool IsData(Type type)
    {
        if (
            values.Contains(type)
            || type.IsEnum
            || type == typeof(Curve)
            || type == typeof(Gradient)
            || type == typeof(Calls)
        )
            return true;
        if (typeof(EngineObject).IsAssignableFrom(type))
            return type != typeof(Bundle);
        // Goes inward through nested lists: List<List<int>> is data because int is.
        if (ItemType(type) is { } item)
            return IsData(item);
        // Reading and copying create records without arguments, so a class needs a public
        // constructor that takes none.
        return IsRecord(type) && (type.IsValueType || type.GetConstructor(Type.EmptyTypes) is not null);
    }

    /// <summary>
    /// Fields are data unless marked otherwise, while properties must be marked to count. Inherited
    /// public members are included.
    /// </summary>
    static DataMember[] Gather(Type type)
    {
        var found = new List<DataMember>();
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly && !field.IsDefined(typeof(NotDataAttribute)) && IsData(field.FieldType))
                found.Add(new(field));
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
        {
            if (!property.IsDefined(typeof(DataAttribute)) || !IsData(property.PropertyType))
                continue;

            var member = new DataMember(property);
            // Without a public setter, the member must be fillable in place, as Calls or a
            // List<int> is. An int[] is left out, since its length is fixed.
            if (member.CanSet || property.PropertyType == typeof(Calls) || property.PropertyType.IsGenericType)
                found.Add(member);
        }
        return [.. found];
    }
}
