using System.Reflection;

namespace Vorn;

/// <summary>What the engine knows of a component class: its steps, and how to make one.</summary>
internal sealed class ComponentKind
{
    static readonly Dictionary<Type, ComponentKind> all = [];

    internal static ComponentKind Of(Type type)
    {
        if (all.TryGetValue(type, out var kind))
            return kind;

        return all[type] = new ComponentKind(type);
    }

    readonly Type type;
    readonly bool canBeMade;

    ComponentKind(Type type)
    {
        this.type = type;
        HasFirstStep = Overrides(type, nameof(Component.OnFirstStep));
        HasStep = Overrides(type, nameof(Component.OnStep));
        HasLateStep = Overrides(type, nameof(Component.OnLateStep));
        var order = type.GetCustomAttribute<StepOrderAttribute>();
        StepPlace = Math.Sign(order?.Step ?? 0) + 1;
        LatePlace = Math.Sign(order?.Late ?? 0) + 1;
        bool isComponent = !type.IsAbstract && type.IsSubclassOf(typeof(Component));
        canBeMade = isComponent && type.GetConstructor(Type.EmptyTypes) != null;
    }

    internal bool HasFirstStep { get; }
    internal bool HasStep { get; }
    internal bool HasLateStep { get; }

    /// <summary>
    /// Which of the three lists of steps its components are in: 0 for those that step first, 1 for normal ones, 2 for
    /// the last.
    /// </summary>
    internal int StepPlace { get; }

    /// <summary>As <see cref="StepPlace"/>, for the late steps.</summary>
    internal int LatePlace { get; }

    /// <summary>Null for a class that cannot be made.</summary>
    internal Component? Make()
    {
        if (!canBeMade)
            return null;

        // A compiled delegate would take a millisecond for each class, in the middle of a battle.
        var c = (Component)Activator.CreateInstance(type)!;
        c.KnownKind = this;
        return c;
    }

    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!.DeclaringType
        != typeof(Component);
}
