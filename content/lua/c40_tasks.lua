-- The tasks and their rewards.

-- Quests of this type only remember the furthest stage that was passed.
local ProgressOfChapter = 3

Class("UIQuestsLua", View)

function UILobbyLua:OnClickUIQuests() Show("UIQuests") end

-- The tasks; those whose reward can be claimed come first.
local function tasks()
  local found = {}
  for _, quest in ipairs(Collect(Func.QuestMgr.lstQuest)) do
    if quest:HasReward() and quest.conf.type ~= ProgressOfChapter then found[#found + 1] = quest end
  end
  table.sort(found, function(a, b)
    if a.IsSuccessful ~= b.IsSuccessful then return a.IsSuccessful end
    return a.idx > b.idx
  end)
  return found
end

RedDot("Tasks", function()
  local first = tasks()[1]
  return first ~= nil and first.IsSuccessful
end)

-- Called by UIQuestBtn. Returns the text of the next step, the number to reach, the number that the player has reached,
-- and the level that he needs, which is always 0 here.
QuestLua = {}
function QuestLua.GetQuestDesc(quest)
  local step = quest:GetARewardItemGroup()
  local wanted = step and step.arg_b or quest:GetServerProgress()
  return string.gsub(quest.conf.brief, "{0}", wanted), wanted, math.min(quest:GetServerProgress(), wanted), 0
end

-- The list is filled only here: its rows refresh themselves, and keep their order while the screen is open.
function UIQuestsLua:OnShow(fps)
  FillFrom(self.list, tasks(), function(row, quest) row:Get(UIQuestBtn):ShowQuest(quest) end)
end
