/*
 * Lets native code read a leaderboard reward entry from a script object, asking the script again
 * at each access because nothing is cached here.
 */
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that hold the rewards of a leaderboard.</summary>
public class IRankRewardsAdapter() : AdaptorFactory<IRankRewards, IRankRewardsAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IRankRewards
    {
        private ForwardedMember
            mStartGet = new("get_Start") { IsOwn = true, IsOpen = true },
            mEndGet = new("get_End") { IsOwn = true, IsOpen = true },
            mRewardObjectsGet = new("get_RewardObjects") { IsOwn = true, IsOpen = true };

        public int Start => mStartGet.Ask(instance, out int start) ? start : 0;
        public int End => mEndGet.Ask(instance, out int end) ? end : 0;
        /// <summary>
        /// The empty string replaces only a missing answer; a null that arrives with a true result
        /// is passed on.
        /// </summary>
        public string? RewardObjects => mRewardObjectsGet.Ask(instance, out string? rewards) ? rewards : "";
    }
}
