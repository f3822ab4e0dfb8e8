/*
 * Fills the static stores of the record classes from one container of sheets. StartParseMeta opens
 * the container, registers the tables and runs two passes over them: the first builds records, the
 * second calls their post step. Both passes make the same Generate call, and MetaBase remembers
 * which step is due. Errors are caught for each table, so the passes go on. The context and the
 * registrations last only for a run, while the container's bytes and the names of damaged sheets
 * are kept for OpenParsed.
 */
using System;
using System.Collections.Generic;
using System.Reflection;
using System.Threading;
using Selvane.Config;

namespace Cinderhold;

/// <summary>
/// Builds the game's records from a table container. After all tables were built, a second pass lets records use those of other
/// tables.
/// </summary>
public class MetaManager
{
    /// <summary>
    /// The name matters: AddMetaGenerate uses it through nameof to find the method of the record
    /// class, and the parameters must match that method too.
    /// </summary>
    private delegate void GenerateMeta(IMetaItemSet itemSet, bool delayMode);

    private sealed record MetaDsContext(Action Init, GenerateMeta Generate, bool DelayMode);

    // The greatest number of tables in a pass.
    private const int MaxTables = 999;

    private static MetaManager? _instance;

    private readonly Lock finishedCountLock = new();
    /// <summary>
    /// Sheets that failed the check in the last build. ResetManager leaves the list alone, since
    /// OpenParsed needs it later.
    /// </summary>
    private readonly List<string> _damaged = [];
    private MetaRawContext? metaRawContext;
    private OrderedDictionary<string, MetaDsContext>? _metaDsContexts;
    /// <summary>
    /// The array passed to StartParseMeta, not a copy, so its contents must not be changed
    /// afterwards.
    /// </summary>
    private byte[]? _parsed;
    private int finishCount;
    private int finishedCount;
    private List<string> threadProcessList = [];

    public static MetaManager instance => _instance ??= new MetaManager();

    /// <summary>Whether a sheet of the last container could not be read. Its table was not changed.</summary>
    internal bool HasDamagedSheets => _damaged.Count > 0;

    /// <summary>
    /// Builds all tables. An error in a table is collected and affects only that table. If the container cannot be read, this
    /// throws, and all tables stay as they were.
    /// </summary>
    public static void StartParseMeta(byte[] metaRaw)
    {
        MetaItemSet.RECORD_KEYS = false;
        instance.metaRawContext = null;
        try
        {
            // Opening comes before any table is touched, so a container that cannot be opened
            // leaves the records alone.
            instance.DeserializeMeta(metaRaw);
            instance.ParseMeta();
            // Set only after parsing returns, so a failed run leaves the previous container here.
            instance._parsed = metaRaw;
        }
        finally
        {
            instance.ResetManager();
        }
    }

    /// <summary>
    /// Also forgets the kept container and the damaged names. The records stay, as they are stored
    /// in their own classes.
    /// </summary>
    public static void ResetStatic() => _instance = null;

    /// <summary>Opens a container for <see cref="GetMetaItemByName"/> without building any table.</summary>
    public void UpdateMeta(byte[] metaRaw) => DeserializeMeta(metaRaw);

    /// <summary>Opens the container of the present tables again, for scripts that read its sheets directly.</summary>
    public MetaRawContext OpenParsed()
    {
        var context = ConfigFormatter.DeserializeMeta(_parsed ?? throw new InvalidOperationException("no tables were built"));
        // These sheets must be left out here too, because their tables still hold older records.
        _damaged.ForEach(context.Drop);
        return context;
    }

    /// <summary>
    /// Returns null after StartParseMeta, which releases the context; UpdateMeta has to open one
    /// first.
    /// </summary>
    public IMetaItemSet? GetMetaItemByName(string name) => metaRawContext?.GetMetaItemSet(name, false);

    private void DeserializeMeta(byte[] metaRaw)
    {
        // AddMetaGenerate does nothing while this is null, so the empty map must exist before the
        // tables are registered.
        _metaDsContexts = [];
        metaRawContext = ConfigFormatter.DeserializeMeta(metaRaw);
    }

    /// <summary>
    /// The order here is the order of both passes. While a table is being built, those below it are
    /// not yet rebuilt, so links to other tables belong in UpdatePropertyFromPost. A name can be
    /// added only once.
    /// </summary>
    private void DoAddMetas()
    {
        AddMetaGenerate("Zombie", typeof(ZombieMeta), false);
        AddMetaGenerate("Rebuild", typeof(RebuildMeta), false);
        AddMetaGenerate("Property_XQB", typeof(PropertyMeta), false);
        AddMetaGenerate("Innermap_XQB", typeof(InnermapMeta), false);
        AddMetaGenerate("Building_XQB", typeof(BuildingMeta), false);
        AddMetaGenerate("EventCover_XQB", typeof(EventCoverMeta), false);
        AddMetaGenerate("Cover_XQB", typeof(CoverMeta), false);
        AddMetaGenerate("Eventtable_XQB", typeof(EventtableMeta), false);
        AddMetaGenerate("StoryDialogueRole_XQB", typeof(StoryDialogueRoleMeta), false);
        AddMetaGenerate("StoryDialogue_XQB", typeof(StoryDialogueMeta), false);
        AddMetaGenerate("GuideGroup_XQB", typeof(GuideGroupMeta), false);
        AddMetaGenerate("GuideSequence_XQB", typeof(GuideSequenceMeta), false);
        AddMetaGenerate("BuildingType", typeof(BuildingTypeMeta), false);
        AddMetaGenerate("Setting_XQB", typeof(Settings), false);
        AddMetaGenerate("GIRAssets", typeof(GIRAssetsMeta), false);
        AddMetaGenerate("GIRPrefabConvert", typeof(GIRTemplateConvertMeta), false);
        AddMetaGenerate("Npc", typeof(NpcMeta), false);
        AddMetaGenerate("PuzzleMiniLevel_XQB", typeof(PuzzleMiniLevel_XQBMeta), false);
        AddMetaGenerate("PuzzleMiniEvent_XQB", typeof(PuzzleMiniEvent_XQBMeta), false);
        AddMetaGenerate("PuzzleMiniBehaviour_XQB", typeof(PuzzleMiniBehaviour_XQBMeta), false);
        AddMetaGenerate("ChannelPush_XQB", typeof(ChannelPush_XQBMeta), false);
        AddMetaGenerate("PuzzleMiniMonster_XQB", typeof(PuzzleMiniMonster_XQBMeta), false);
    }

    private void AddMetaGenerate(string name, Type type, bool delayMode)
    {
        if (_metaDsContexts == null) return;
        // GenerateMeta and Init are static methods of the generic base class, and reflection finds
        // them through the record class only with FlattenHierarchy.
        const BindingFlags Inherited = BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy;
        var generate = type.GetMethod(nameof(GenerateMeta), Inherited, [typeof(IMetaItemSet), typeof(bool)]);
        if (generate == null)
        {
            string error = "can't find GenerateMeta method:" + name + " " + type.FullName;
            ClientConfig.addMetaError(error);
            D.error(error);
            return;
        }
        // Taken from the class that declares GenerateMeta, so both delegates work on the same
        // static state, for example that of MetaBase<PropertyMeta>.
        var init = generate.DeclaringType!.GetMethod("Init", Inherited, [])!;
        _metaDsContexts.Add(name, new MetaDsContext(init.CreateDelegate<Action>(), generate.CreateDelegate<GenerateMeta>(), delayMode));
    }

    private void ParseMeta()
    {
        DoAddMetas();

        // Cleared only once the new container is open, so after a failed opening the list still
        // fits the kept one.
        _damaged.Clear();
        StartPass();
        // Counts the tables that were registered; one whose GenerateMeta was not found is not
        // among them.
        finishCount = threadProcessList.Count;
        ForEachTable((name, table) =>
        {
            try
            {
                CheckSheet(name); // building a table clears the old one, so the new sheet is checked first
                // Init also resets the step that MetaBase remembers; without it, the next Generate
                // call would not build records.
                table.Init();
                var itemSet = metaRawContext!.GetMetaItemSet(name, table.DelayMode);
                if (itemSet != null)
                {
                    table.Generate(itemSet, table.DelayMode);
                    return;
                }
                // Init has already run, so a missing sheet leaves its table empty, unlike a
                // damaged one, which keeps its old records.
                ClientConfig.addMetaError("找不到配置表：" + name);
                Report("Failed:metaRawContext.GetMetaItemSet name:" + name, "meta parse error, name:" + name);
            }
            catch (Exception fault)
            {
                ClientConfig.addMetaError("配置数据错误:" + name + ";\nException:" + fault + " " + fault.StackTrace);
                string exception = name + ";\nException:" + fault.Message + " " + fault.StackTrace;
                Report("Failed:metaRawContext.GetMetaItemSet name:" + exception, "meta parse error, name:" + exception);
            }
        });
        checkALLFinish1();
    }

    private void CheckSheet(string name)
    {
        try
        {
            metaRawContext!.CheckSheet(name);
        }
        catch (Exception)
        {
            _damaged.Add(name);
            metaRawContext!.Drop(name);
            // Rethrown so that ParseMeta skips Init for this table and reports the error.
            throw;
        }
    }

    private void checkALLFinish1()
    {
        // Tables with errors count as finished too, so they do not hold back the second pass.
        if (finishCount != finishedCount) return;
        StartPass();
        parseMetaPost();
    }

    private void parseMetaPost()
    {
        ForEachTable((name, table) =>
        {
            string failed = "Failed Post:metaRawContext.GetMetaItemSet name:" + name, analytics = "meta parse error, name:" + name;
            try
            {
                var itemSet = metaRawContext!.GetMetaItemSet(name, table.DelayMode);
                if (itemSet == null)
                {
                    Report(failed, analytics);
                    return;
                }
                // The first pass has switched MetaBase to its post step, so this call reads the
                // rows again and runs UpdatePropertyFromPost instead of building records.
                table.Generate(itemSet, table.DelayMode);
                itemSet.Dispose();
            }
            catch (Exception fault)
            {
                ClientConfig.addMetaError("配置表错了，快点喊策划:" + name + ";\nException:" + fault + " " + fault.StackTrace);
                Report(failed + ";\nException:" + fault, analytics);
            }
        });
        ResetManager();
        checkALLFinish2();
    }

    private void checkALLFinish2()
    {
        // The flag says that both passes have run, not that all tables were built without errors.
        if (finishCount == finishedCount) ClientConfig.metaParseFinished = true;
    }

    private void StartPass()
    {
        finishedCount = 0;
        // A copy of the names, because ForEachTable removes them as it goes and the second pass
        // needs the full set again.
        threadProcessList = [.. _metaDsContexts!.Keys];
    }

    private void ForEachTable(Action<string, MetaDsContext> handle)
    {
        for (int i = 0; i < MaxTables && threadProcessList.Count > 0; i++)
        {
            string name = threadProcessList[0];
            threadProcessList.RemoveAt(0);
            // The handler must catch its own errors: an exception that leaves it ends the pass and
            // skips the remaining tables.
            handle(name, _metaDsContexts![name]);
            lock (finishedCountLock) finishedCount++;
        }
    }

    /// <summary>
    /// Runs after the second pass and again in the finally block of StartParseMeta, which covers
    /// runs that threw earlier. Repeating it does no harm.
    /// </summary>
    private void ResetManager()
    {
        metaRawContext = null;
        _metaDsContexts = null;
        finishCount = 0;
        finishedCount = 0;
        threadProcessList.Clear();
    }

    private static void Report(string error, string analytics)
    {
        ClientConfig.addMetaError(error);
        D.error(error);
        DataCountUtils.SetErrorEvent("game", analytics);
    }
}
