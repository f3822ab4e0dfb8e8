using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using Xunit;

namespace Cinderhold.Tests.ScriptBridge;

/// <summary>Tests the set-up of the script domain, and calls of scripts by name.</summary>
public sealed class HostTests : IDisposable
{
    private readonly ScriptHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_domain_is_set_up_once()
    {
        var first = ScriptHost.Domain;
        int adaptors = first.Adaptors.Count;
        HotFixBinding.instance.Init();
        Assert.Equal(adaptors, first.Adaptors.Count);

        HotFixFacade.Instance.appdomain = HotFixFacade.NewDomain();
        HotFixBinding.instance.Clear();
        HotFixBinding.instance.Init();
        Assert.Equal(first.Adaptors.Select(a => a.GetType()), ScriptHost.Domain.Adaptors.Select(a => a.GetType()));
        Assert.Equal(first.ValueBinders.Select(b => b.ValueType), ScriptHost.Domain.ValueBinders.Select(b => b.ValueType));
        Assert.Equal(first.Redirections.Keys, ScriptHost.Domain.Redirections.Keys);
        Assert.Equal(first.DelegateManager.Types, ScriptHost.Domain.DelegateManager.Types);
    }

    [Fact]
    public void No_adaptor_and_no_signature_is_lost()
    {
        var generic = ScriptHost.Domain.DelegateManager.Types.Where(type => type.IsGenericType)
            .CountBy(type => type.Name.Split('`')[0]).ToDictionary();

        Assert.Equal((78, 80, 55), (ScriptHost.Domain.Adaptors.Count, generic["Action"], generic["Func"]));
        Assert.Contains(typeof(System.Threading.WaitCallback), ScriptHost.Domain.DelegateManager.Types);
    }

    [Fact]
    public void Script_methods_are_called_by_name()
    {
        Assert.Equal(3f, _host.Run("Values", "AddColors", 3));
        Assert.Equal(0f, _host.Run("Values", "AddColors")); // found with one parameter, and kept: what is missing is 0
        Assert.Throws<KeyNotFoundException>(() => _host.Run("Nobody", "AddColors"));
        Assert.Throws<MissingMethodException>(() => _host.Run("Values", "Nothing"));
        Assert.Throws<MissingMethodException>(() => _host.Run("Values", "Nothing"));

        HotFixUtilHelper.SetField("Mailbox", "Log", "changed");
        Assert.Equal("changed", HotFixUtilHelper.GetField<string>("Mailbox", "Log"));
        Assert.Throws<InvalidCastException>(() => HotFixUtilHelper.GetField<int>("Mailbox", "Log"));
    }

    [Fact]
    public void Found_methods_are_forgotten_with_their_domain()
    {
        _host.Run("Values", "AddColors", 3);
        using var other = new ScriptHost(); // loads the same scripts anew, and forgets
        Assert.Equal(3f, other.Run("Values", "AddColors", 3));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_packaged_scripts_are_also_found_as_native_classes(bool isCompressed)
    {
        string packaged = Folders.Packaged, folder = Directory.CreateTempSubdirectory("cinderhold-").FullName;
        try
        {
            byte[] scripts = File.ReadAllBytes(typeof(Walker).Assembly.Location);
            Folders.Packaged = folder;
            PlatformManager.Init();
            HotFixUtilHelper.LoadPackageScripts();
            Until(() => _host.World.Errors.Count > 0);
            Assert.Contains("Request HotFixDll Failed!", _host.World.Errors[0]);
            Assert.Null(HotFixUtilHelper.GetClassType("Walker"));

            File.WriteAllBytes(Path.Combine(folder, "HotFixProjectDll.bytes"), isCompressed ? CompressUtil.Compress(scripts) : scripts);
            HotFixUtilHelper.LoadPackageScripts();
            Until(() => HotFixUtilHelper.GetClassType("Walker") != null);
            HotFixUtilHelper.ResetStatic();
            Assert.Null(HotFixUtilHelper.GetClassType("Walker"));
            Assert.Equal(typeof(string), HotFixUtilHelper.GetClassType("System.String"));
        }
        finally
        {
            Folders.Packaged = packaged;
            PlatformManager.Init();
            Directory.Delete(folder, recursive: true);
        }
    }

    private void Until(Func<bool> isDone) => Assert.True(SpinWait.SpinUntil(() =>
    {
        _host.World.Step();
        return isDone();
    }, 10_000));
}
