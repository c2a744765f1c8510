namespace Orvel;

/// <summary>Gives a class a single shared instance, made at its first use.</summary>
public abstract class Singleton<T>
    where T : Singleton<T>, new()
{
    static T? _instance;

    static Singleton() => StaticState.Register(() => _instance = null);

    public static T Instance
    {
        get => _instance ??= new T();
        set { } // scripts may assign it; the instance stays
    }
}
