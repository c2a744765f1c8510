using System.Reflection;

namespace Orvel;

/// <summary>
/// Compiles lists of the client's own structs in advance. No assembly can hold their code: it is compiled at the first
/// use of each, which would otherwise be in the middle of a battle.
/// </summary>
static class StructLists
{
    const int ListsPerFrame = 16;

    /// <summary>Finds the structs that the client's classes keep in lists, and uses a list of each once.</summary>
    public static IEnumerable<Wait> Compile()
    {
        MethodInfo use = typeof(StructLists).GetMethod(nameof(Use), BindingFlags.NonPublic | BindingFlags.Static)!;
        int lists = 0;
        foreach (Type item in ItemsOfLists().Distinct())
        {
            use.MakeGenericMethod(item).Invoke(null, null);
            if (++lists % ListsPerFrame == 0)
                yield return Wait.Frame;
        }
    }

    static IEnumerable<Type> ItemsOfLists() =>
        from type in typeof(StructLists).Assembly.GetTypes()
        where !type.ContainsGenericParameters
        from field in type.GetFields(
            BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
        )
        let list = field.FieldType
        where list.IsGenericType && list.GetGenericTypeDefinition() == typeof(List<>)
        let item = list.GenericTypeArguments[0]
        where item.IsValueType
        select item;

    static void Use<T>()
    {
        var list = new List<T> { default! };
        list[0] = list[^1];
        if (default(T) is IEquatable<T>)
            list.Remove(default!);
        else
            list.RemoveAt(0);
        list.Clear();
    }
}
