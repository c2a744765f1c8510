-- The bag: things, gear, and the workshop that makes more of them.

Class("UIBagLua", LiveView)
Class("RecipeLua", View)

local ItemClass = enum.ItemClass
local Level = enum.AttrType.ATTR_UPGRADE_LEVEL
local ThingsTab, WorkshopTab = 0, 2

-- The type of the workshop's rows in the table ItemTransform.
WorkshopRecipe = 2

function UILobbyLua:OnClickUIBag()
  SelectTab(Open("UIBag").tabs, ThingsTab)
end

function OpenWorkshop()
  SelectTab(Open("UIBag").tabs, WorkshopTab)
end

local function isGear(item)
  return item.pro.type == ItemClass.ITEM_CLASS_EQUIP
end

-- Whether an item is listed among the things. Money and energy are not: they have their own panel.
local function isThing(item)
  local class = item.pro.type
  return not isGear(item) and class ~= ItemClass.ITEM_CLASS_NUMERICAL and class ~= ItemClass.ITEM_CLASS_INVISIBLE
end

local function recipes()
  local found = {}
  for row in each(Conf.ItemTransformConf.mCombineConf.item) do
    if row.type == WorkshopRecipe then found[#found + 1] = row end
  end
  return found
end

UIBagLua.OnShow = LiveView.Follow

-- Called by the tabs.
function UIBagLua:OnPageChange()
  self:Refresh()
end

function UIBagLua:Refresh()
  self.things:ShowItemList(ItemsWhere(isThing), false)
  self.gear:ShowItemList(ItemsWhere(isGear), false)
  local buttons = self.gear.btnlstItems
  for i = 0, buttons.Count - 1 do
    local button = buttons:At(i)
    button.Node:Find("Worn").Active = button.mItem ~= nil and WearerOf(button.mItem) ~= nil
  end
  if self.recipes.IsLive then self:ShowRecipes() end
end

-- Whether a recipe is done: its item cannot be stacked, and the player has one. The server allows no second one.
function IsMade(recipe)
  return Conf.ItemBaseConf:Find(recipe.dst_idx_a).max_stack == 1 and ItemCount(recipe.dst_idx_a) > 0
end

-- The recipes for which a kind of material can still be used.
function OpenRecipes(idx)
  local found = {}
  for recipe in each(Conf.ItemTransformConf:GetConfListBySrcItem(idx, WorkshopRecipe)) do
    if not IsMade(recipe) then found[#found + 1] = recipe end
  end
  return found
end

-- Whether gear that the player has still takes a kind of material on the way to its highest level.
function IsForUpgrades(idx)
  for _, gear in ipairs(ItemsWhere(isGear)) do
    local level = math.max(gear:GetLvl(Level), 1)
    local query = PlayerItemUtils.QueryItemUpgrade(gear.idx, Level, level)
    while not query.IsMaxLvl do
      for cost in each(query.lstCost) do
        if cost.idx == idx then return true end
      end
      level = level + 1
      query = PlayerItemUtils.QueryItemUpgrade(gear.idx, Level, level)
    end
  end
  return false
end

-- What a new piece of gear adds to a hero, as a text; nil for other things.
local function gainsOf(idx)
  local gains = {}
  local attrs = Conf.ItemAttrConf:GetAttr(PlayerItemUtils.QueryItemUpgrade(idx, Level, 1).AttrIdx, Level, 1)
  if not attrs then return nil end
  for row in each(attrs.lstAttr) do
    gains[#gains + 1] = ItemDef.ItemAttrTypeToString(row.attr) .. " +" .. row.attr_val_min
  end
  return table.concat(gains, " · ")
end

-- To be called only while the page is shown: before that, its rows have no scripts.
function UIBagLua:ShowRecipes()
  FillFrom(self.recipes, recipes(), function(row, recipe) UI.GetScriptClass(row):Show(self, recipe) end)
end

function RecipeLua:Show(bag, recipe)
  local result = Item.CreateTempItem(recipe.dst_idx_a, recipe.dst_num_a1)
  local hero = Conf.RoleBaseConfig:FindRoleBaseByClass(result.pro.cls)
  local isMade = IsMade(recipe)
  self.bag, self.recipe = bag, recipe
  self.isForStranger = hero ~= nil and RoleOfClass(result.pro.cls) == nil
  self.result:ShowItem(result)
  self.txtName.Text = result.name
  local notes = {gainsOf(result.idx)}
  if hero then table.insert(notes, 1, hero.name .. "专用") end
  if self.isForStranger then notes[1] = notes[1] .. " · " .. WhenHeroJoins(result.pro.cls) end
  self.txtFor.Text = table.concat(notes, "\n")
  self.costs:ShowTransformConf(recipe)
  self.costs.Node.Active = not isMade
  self.imMake.Node.Active = not isMade
  ShowPurchase(self.imMake, not self.isForStranger, not FirstOutOfReach(PlayerItemUtils.QueryItemTransform(recipe)))
  self.txtMade.Node.Active = isMade
end

function RecipeLua:OnClickMake()
  if self.isForStranger then return UI.ShowHUDMsg("还没有这个英雄。") end

  local recipe = self.recipe
  self.bag:WhenAffordable(PlayerItemUtils.QueryItemTransform(recipe), function()
    Send.SendEvent(enum.EventType.EVENT_ITEM_TRANSFORM, recipe.id)
  end)
end
