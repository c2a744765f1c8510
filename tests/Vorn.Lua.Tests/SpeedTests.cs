/*
 * Checks that calls between C# and Lua allocate no managed memory once they are warm. The local
 * function Both makes one round: a Lua loop that uses members of Fast, then a Lua function called
 * from C# with four arguments. The test runs 100 rounds to warm up, then measures eight batches of
 * 30 and demands that the best of them allocated nothing.
 */
namespace Vorn.Lua.Tests;

public class SpeedTests : LuaTest
{
    public class Fast
    {
        public int n;
        public float f = 1.5f;
        public Fast? other;
        public static Fast? Cur;

        public float Add(int a, float b) => a + b;

        public Fast? Pass(Fast? o) => o;

        public bool Find(int i, out Fast? found)
        {
            found = this;
            return true;
        }

        public int Over(int a) => a;

        public int Over(Fast a) => a.n;

        public List<int> list = [1, 2, 3];
    }

    [Fact]
    public void Calls_with_numbers_and_known_objects_allocate_nothing_both_ways()
    {
        LuaTypes.Add(typeof(Fast), "Fast");
        Fast.Cur = new Fast();
        // Needed so that o:Pass(o.other) passes a real object and not nil.
        Fast.Cur.other = new Fast();
        var toCSharp = (LuaFunction)
            Run(
                """
                return function()
                  local o = Fast.Cur
                  for i = 1, 100 do
                    o.n = o.n + 1
                    o.f = o:Add(i, 0.5) + o.f
                    o:Pass(o.other)
                    o:Find(1)
                    o:Over(1) o:Over(o)
                    o.list[1] = o.list[0]
                  end
                end
                """
            )!;
        var toLua = (LuaFunction)Run("return function(a, b, c, o) return o and a + b end")!;
        for (int i = 0; i < 100; i++)
            Both();
        Assert.Equal(
            0,
            Enumerable
                .Range(0, 8)
                .Min(_ => // while the runtime still compiles, some runs allocate
                {
                    // The counter covers this thread alone and only grows, so the difference is
                    // what the batch allocated.
                    long before = GC.GetAllocatedBytesForCurrentThread();
                    for (int i = 0; i < 30; i++)
                        Both();
                    return GC.GetAllocatedBytesForCurrentThread() - before;
                })
        );

        void Both()
        {
            toCSharp.Begin().Run();
            var call = toLua.Begin();
            // The Lua function returns a + b only if o is not nil, so 1 + 2.5 = 3.5 also proves
            // that the object arrived. The third argument is just carried along.
            call.Arg(1L);
            call.Arg(2.5);
            call.Arg(true);
            call.Arg(Fast.Cur);
            if (call.RunForResult<double>() != 3.5)
                throw new InvalidOperationException();

            // Part of the round, so whatever the tick allocates counts too.
            Host.Tick();
        }
    }
}
