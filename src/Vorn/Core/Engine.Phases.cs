namespace Vorn;

public sealed partial class Engine
{
    // The areas of the engine implement these phases of the frame in other partial files.
    partial void CheckWindow();

    partial void TakeInput();

    partial void AdvanceSounds(float delta);

    partial void RoutePointers();

    partial void Animate(float delta);

    partial void MoveParticles(float delta);

    partial void DrawFrame();

    enum FramePhase
    {
        Window,
        Input,
        Sounds,
        Pointers,
        Animation,
        Particles,
        Drawing,
    }

    internal readonly StepLists Steps = new();
    internal readonly RoutineList Routines = new();

    /// <summary>The nodes at the top of the running scene, persistent ones included.</summary>
    internal readonly List<Node> Roots = [];

    bool stepping;
    bool forgetLostTime;

    /// <summary>
    /// Makes the next frame count as one nominal frame at most, however long it took. For use after a load, a pause or
    /// a blocked window.
    /// </summary>
    public void ForgetLostTime() => forgetLostTime = true;

    /// <summary>Runs one whole frame. Must not be called from within one.</summary>
    public void Step(float delta)
    {
        if (Current != this)
            return;
        if (stepping)
            throw new InvalidOperationException("Step was called inside a step.");

        stepping = true;
        try
        {
            RunPhases(delta);
        }
        finally
        {
            stepping = false;
        }
    }

    void RunPhases(float delta)
    {
        Clock.Advance(delta, forgetLostTime);
        forgetLostTime = false;
        Report.WriteCounts();
        Report.Raise(Settings.SaveIfDue, "Settings");
        Do(FramePhase.Window);
        Do(FramePhase.Sounds);
        RunPosted();
        Do(FramePhase.Input);

        SwapScene();
        Steps.RunFirstSteps();
        Do(FramePhase.Pointers);

        Steps.RunFirstSteps();
        Steps.RunSteps();
        Routines.RunDue();
        Do(FramePhase.Animation);
        Do(FramePhase.Particles);

        Steps.RunFirstSteps();
        Steps.RunLateSteps();
        Do(FramePhase.Drawing);
        Routines.RunFrameEnd();
        DestroyMarked();
    }

    /// <summary>
    /// Runs one phase of the frame. If it fails, that is logged, and the frame goes on with the next phase.
    /// </summary>
    void Do(FramePhase phase)
    {
        try
        {
            switch (phase)
            {
                case FramePhase.Window:
                    CheckWindow();
                    break;
                case FramePhase.Input:
                    TakeInput();
                    break;
                case FramePhase.Sounds:
                    AdvanceSounds(Clock.Delta);
                    break;
                case FramePhase.Pointers:
                    RoutePointers();
                    break;
                case FramePhase.Animation:
                    Animate(Clock.Delta);
                    break;
                case FramePhase.Particles:
                    MoveParticles(Clock.Delta);
                    break;
                case FramePhase.Drawing:
                    DrawFrame();
                    break;
            }
        }
        catch (Exception e)
        {
            Report.Failure(e, $"Engine.{phase}");
        }
    }

    void RunPosted()
    {
        // What is posted from here on belongs to the next frame.
        for (int n = posted.Count; n > 0 && posted.TryDequeue(out var action); n--)
        {
            try
            {
                action();
            }
            catch (Exception e)
            {
                Report.Failure(e, "Engine.Post");
            }
        }
    }
}
