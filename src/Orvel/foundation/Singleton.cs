namespace Orvel;

/// <summary>Gives a class exactly one instance, made when somebody first asks for it.</summary>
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
